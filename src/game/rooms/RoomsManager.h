#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/EventId.h"
#include "core/state/ISynchronizable.h"
#include "core/state/variables/DataVariable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/OrderedMap.h"
#include "engine/Routine.h"
#include "game/rooms/RoomPrefabsFactory.h"
#include "game/rooms/RoomState.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
class SaveGroup;
}

namespace Morvane::Game {

class RoomController;

/// The rooms of the pet's home. One is current; the others are made when they are first needed, and then wait.
class RoomsManager final : public Core::BaseBehaviour,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::IDisposable,
                           public Core::ISynchronizable {
public:
    using Id = Engine::AssetRef<RoomId>;
    using RoomEventsMap = Core::KeyValueList<Id, Engine::AssetRef<Core::EventId>>;

    static void Describe(Engine::TypeBuilder<RoomsManager>& type);

    /// None before the first one was activated.
    const Id& GetCurrentRoomId() const { return _currentRoomId; }
    Engine::Ref<RoomController> GetCurrentRoom() const;
    /// From the beginning of a switch to its end.
    bool IsInTransition() const { return _transition.IsRunning(); }
    /// By which event machines know each room.
    const RoomEventsMap& GetRoomEvents() const { return _roomEventsMap; }

    /// A new one, locked, for a room that was never asked for.
    RoomState& GetRoomState(const RoomId& room);
    const Engine::AssetRef<PetTransformId>& GetDefaultPetTransformId() const { return _defaultPetTransformId; }
    const Engine::Ref<Engine::Transform>& GetDefaultPetTransform() const { return _defaultPetTransform; }

    /// Loads the room's template, once.
    Core::AsyncProcess PreloadRoom(const Id& room);
    /// Ends when the room can be seen. Ways that are asked for meanwhile follow.
    Engine::Routine ActivateRoom(Id room);

private:
    using TemplateLoad = std::shared_ptr<Core::AssetLoad<Engine::Template>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void Dispose() override;

    std::shared_ptr<RoomState> MakeState(const std::string& roomGuid) const;
    void CreateRoom(const Id& room);
    Engine::Routine Enter(Id room);
    void EnterFirst(const Id& room);
    Engine::Routine Switch(Id room);
    void Place(const Id& room, const Engine::Ref<Engine::SceneObject>& slot) const;

    Engine::Ref<Engine::SceneObject> _activeRoomSlot;
    Engine::Ref<Engine::SceneObject> _inActiveRoomsSlot; ///< switched off
    Engine::AssetRef<RoomPrefabsFactory> _roomPrefabsFactory;
    RoomEventsMap _roomEventsMap;
    Engine::AssetRef<Core::DataVariableAssetEvent> _roomActivatingEvent;
    Engine::AssetRef<PetTransformsIdContainer> _petTransformsIdContainer;
    Engine::AssetRef<PetTransformId> _defaultPetTransformId;
    Engine::Ref<Engine::Transform> _defaultPetTransform;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::DataEvent<>> _roomActivating;
    Engine::OrderedMap<Id, Engine::Ref<RoomController>> _rooms;
    Engine::OrderedMap<Id, TemplateLoad> _preloadedRooms;
    std::vector<std::shared_ptr<RoomState>> _roomStates;
    Id _currentRoomId;
    Engine::RoutineHandle _transition;
};

}
