#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/rooms/RoomIds.h"

namespace Morvane::Game {

class RoomsManager;

/// A button of the home that leads into a room. It shows when the player is there.
class RoomSwitcher final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<RoomSwitcher>& type);

    void SwitchRoom();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnUpdate() override;

    Engine::AssetRef<RoomId> _roomId;
    Engine::Ref<Engine::SceneObject> _highlight;

    Engine::Ref<RoomsManager> _roomsManager;
};

}
