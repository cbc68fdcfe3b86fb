/*
 * Pairs a decoration, fixed at construction, with the index of its chosen skin, which starts at 0
 * and may be changed directly.
 */
#pragma once

#include "core/state/ISynchronizable.h"
#include "core/state/State.h"
#include "game/rooms/decorations/DecorationIds.h"

namespace Morvane::Game {

/// Which look the player has chosen for a decoration.
class DecorationState final : public Engine::Object, public Core::ISynchronizable {
public:
    explicit DecorationState(Engine::AssetRef<DecorationId> id)
        : Id(std::move(id))
    {
    }

    const Engine::AssetRef<DecorationId> Id;
    int SkinIndex = 0;

private:
    // Id is left out here, as DecorationsManager uses its guid as the key of the entry.
    void Sync(Core::State& state) override { state.Sync("SkinIndex", SkinIndex); }
};

}
