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
    _roomsManager = container.Resolve<RoomsManager>();
    _saveGroup = container.Resolve<Core::SaveGroup>();
}

void RoomStateActivityCondition::Init()
{
    _saveGroup->Loaded.Add(this, &RoomStateActivityCondition::OnLoaded);
    RoomState::Changed().Add(this, &RoomStateActivityCondition::OnRoomStateChanged);
}

RoomState& RoomStateActivityCondition::GetRoomState() const { return _roomsManager->GetRoomState(*_roomId); }

void RoomStateActivityCondition::OnRoomStateChanged(RoomState& state)
{
    if (state.GetRoomGuid() == _roomId->GetGuid())
        ShouldBeActiveChanged.Raise();
}

bool IsRoomLockedActivityCondition::ShouldBeActive() const { return GetRoomState().IsRoomLocked(); }

bool IsRoomDecoratingLockedActivityCondition::ShouldBeActive() const { return GetRoomState().IsRoomDecorationLocked(); }

}
