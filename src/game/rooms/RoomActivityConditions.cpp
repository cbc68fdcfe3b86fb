/*
 * Decides whether an activity should be active from the lock state of a room. The base condition
 * finds the room and reports changes; the two derived ones each read one flag of its state.
 */
#include "game/rooms/RoomActivityConditions.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/RoomsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(IsRoomLockedActivityCondition);
REGISTER_TYPE(IsRoomDecoratingLockedActivityCondition);

void RoomStateActivityCondition::Describe(Engine::TypeBuilder<RoomStateActivityCondition>& type)
{
    type.Field("_roomId", &RoomStateActivityCondition::_roomId);
}

void RoomStateActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_roomsManager, _saveGroup);
}

void RoomStateActivityCondition::Init()
{
    _saveGroup->Loaded.Add(this, &RoomStateActivityCondition::CheckCondition);
    // Shared by all rooms, so the handler has to sort out its own.
    RoomState::Changed().Add(this, &RoomStateActivityCondition::OnRoomStateChanged);
}

const Engine::AssetRef<RoomId>& RoomStateActivityCondition::GetRoomId() const
{
    // With no room set, the condition follows whichever room is current.
    return _roomId ? _roomId : _roomsManager->GetCurrentRoomId();
}

const RoomState* RoomStateActivityCondition::GetRoomState() const
{
    const auto& room = GetRoomId();
    return room ? &_roomsManager->GetRoomState(*room) : nullptr;
}

void RoomStateActivityCondition::OnRoomStateChanged(RoomState& state)
{
    // Compared by address. Without a room the pointer is null and matches no state.
    if (&state == GetRoomState())
        ShouldBeActiveChanged.Raise();
}

bool IsRoomLockedActivityCondition::ShouldBeActive() const
{
    const auto* room = GetRoomState();
    // No room at all counts as locked.
    return !room || room->IsRoomLocked();
}

bool IsRoomDecoratingLockedActivityCondition::ShouldBeActive() const
{
    const auto* room = GetRoomState();
    return !room || room->IsRoomDecorationLocked();
}

}
