#pragma once

#include "core/state/ISynchronizable.h"
#include "engine/Asset.h"
#include "engine/Object.h"
#include "game/pet/PetModifier.h"

namespace Morvane::Game {

/// What a pet's modifier remembers from one session to the next.
class PetModifierState : public Engine::Object, public Core::ISynchronizable {
public:
    explicit PetModifierState(Engine::AssetRef<PetModifier> modifier)
        : _modifier(std::move(modifier))
    {
    }

    const Engine::AssetRef<PetModifier>& GetModifier() const { return _modifier; }

private:
    Engine::AssetRef<PetModifier> _modifier;
};

}
