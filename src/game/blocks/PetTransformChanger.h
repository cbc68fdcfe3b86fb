#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/rooms/RoomIds.h"

namespace Morvane::Game {

class RoomsManager;

/// Lets buttons and animations move the pet within its room.
class PetTransformChanger final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PetTransformChanger>& type);

    /// For now.
    void ActivePetTransform();
    /// For good.
    void CommitPetTransform();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<PetTransformId> _petTransformId;

    Engine::Ref<RoomsManager> _roomsManager;
};

}
