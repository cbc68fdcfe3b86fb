/*
 * Makes the rooms of the home, moves the player between them and keeps what is remembered of each.
 * ActivateRoom waits for its turn and starts Enter, which loads and creates the room if needed and
 * then takes either EnterFirst or Switch. Rooms that were made stay in _rooms and only change
 * between the active and the inactive slot. The saved states live apart from them in _roomStates,
 * so a room can be locked or unlocked before it is ever made.
 */
#include "game/rooms/RoomsManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/KeySynchronizationFactory.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/RoomController.h"

#include <ranges>

namespace Morvane::Game {

REGISTER_TYPE(RoomsManager);

void RoomsManager::Describe(Engine::TypeBuilder<RoomsManager>& type)
{
    type.Field("_activeRoomSlot", &RoomsManager::_activeRoomSlot)
        .Field("_inActiveRoomsSlot", &RoomsManager::_inActiveRoomsSlot)
        .Field("_roomPrefabsFactory", &RoomsManager::_roomPrefabsFactory)
        .Field("_roomEventsMap", &RoomsManager::_roomEventsMap)
        .Field("_roomActivatingEvent", &RoomsManager::_roomActivatingEvent)
        .Field("_petTransformsIdContainer", &RoomsManager::_petTransformsIdContainer)
        .Field("_defaultPetTransformId", &RoomsManager::_defaultPetTransformId)
        .Field("_defaultPetTransform", &RoomsManager::_defaultPetTransform);
}

void RoomsManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _saveGroup);
    _roomActivating = container.Resolve<Core::DataVariablesManager>()->GetEventShared(_roomActivatingEvent);
}

void RoomsManager::Init() { _saveGroup->RegisterSynchronizable("RoomsManager", *this); }

void RoomsManager::Dispose()
{
    // Cleared first, so that GetCurrentRoom gives none while the rooms are being taken down.
    _currentRoomId = nullptr;
    for (const auto& room : _rooms | std::views::values)
        if (room)
            _instantiator->DisposeGameObject(room->GetObject());
    _rooms.Clear();
    _preloadedRooms.Clear();
}

// What is remembered

void RoomsManager::Sync(Core::State& state)
{
    // Entries are known by their room's guid; the second function makes the state for a guid that
    // has none yet.
    Core::KeySynchronizationFactory<RoomState> byRoom([](const RoomState& room) { return room.GetRoomGuid(); },
        [this](const std::string& guid) { return MakeState(guid); });
    state.Sync("RoomStates", _roomStates, byRoom);
}

std::shared_ptr<RoomState> RoomsManager::MakeState(const std::string& roomGuid) const
{
    return _instantiator->InstantiateObject<RoomState>(roomGuid, _defaultPetTransformId, _petTransformsIdContainer);
}

RoomState& RoomsManager::GetRoomState(const RoomId& room)
{
    const auto found = std::ranges::find(_roomStates, room.GetGuid(), &RoomState::GetRoomGuid);
    // The vector holds pointers, so a reference given out earlier stays good when another state is
    // added.
    return found == _roomStates.end() ? *_roomStates.emplace_back(MakeState(room.GetGuid())) : **found;
}

// From room to room

Engine::Ref<RoomController> RoomsManager::GetCurrentRoom() const
{
    const auto* room = _rooms.Find(_currentRoomId);
    return room ? *room : nullptr;
}

Core::AsyncProcess RoomsManager::PreloadRoom(const Id& room)
{
    // A load is kept whether it is still running or done, so preloading a room and then entering
    // it share one load.
    if (const auto* load = _preloadedRooms.Find(room))
        return *load;
    const auto load = _roomPrefabsFactory->GetPrefab(room).LoadAsync();
    _preloadedRooms.Add(room, load);
    return load;
}

Engine::Routine RoomsManager::ActivateRoom(Id room)
{
    // Keeps transitions from overlapping, since Switch counts on one current room from its start
    // to its end.
    co_await Engine::Until([this] { return !IsInTransition(); });
    // Whoever wanted to go there may be gone meanwhile; the way is walked to its end.
    _transition = Start(Enter(std::move(room)));
    co_await Engine::Finished(_transition);
}

Engine::Routine RoomsManager::Enter(Id room)
{
    // A room visited before is used again as it is, without loading or creating.
    if (!_rooms.Find(room)) {
        co_await Engine::Finished(PreloadRoom(room));
        CreateRoom(room);
    }
    // Asking for the room that is already current ends here without a transition to see.
    if (!_currentRoomId)
        EnterFirst(room);
    else if (_currentRoomId != room)
        co_await Switch(room);
}

void RoomsManager::CreateRoom(const Id& room)
{
    // Made in the inactive slot, so the new room stays out of sight until it is placed.
    const auto& made = _instantiator->Instantiate(
        (*_preloadedRooms.Find(room))->GetAsset()->GetRoot(), _inActiveRoomsSlot.Get(), Engine::Placement::KeepLocal);
    _rooms.Add(room, made.Get<RoomController>());
}

void RoomsManager::EnterFirst(const Id& room)
{
    // Set before the event, so that its listeners already find the new room as the current one.
    // There is no old room to leave, so the camera has no part in this.
    _currentRoomId = room;
    _roomActivating->Raise();
    GetCurrentRoom()->ActivateImmediate();
    Place(room, _activeRoomSlot);
}

Engine::Routine RoomsManager::Switch(Id room)
{
    // Going from A to B: A gives up its modes and is covered, B moves to the active slot and
    // becomes current, the event is raised, A moves to the inactive slot, and B is uncovered. The
    // exchange of slots has to stay between the two waits, or the player would see it.
    co_await GetCurrentRoom()->Deactivate();
    Place(room, _activeRoomSlot);
    const auto previous = std::exchange(_currentRoomId, room);
    _roomActivating->Raise();
    Place(previous, _inActiveRoomsSlot);
    co_await GetCurrentRoom()->Activate();
}

void RoomsManager::Place(const Id& room, const Engine::Ref<Engine::SceneObject>& slot) const
{
    (*_rooms.Find(room))->GetObject().SetParent(slot.Get(), Engine::Placement::KeepLocal);
}

}
