/*
 * Leads the player into one room at the press of a button and shows a highlight while that room is
 * current. Both the switch and the highlight go by the RoomsManager; the button keeps no state of
 * its own.
 */
#include "game/rooms/RoomSwitcher.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/RoomsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(RoomSwitcher);

void RoomSwitcher::Describe(Engine::TypeBuilder<RoomSwitcher>& type)
{
    type.Field("_roomId", &RoomSwitcher::_roomId)
        .Field("_highlight", &RoomSwitcher::_highlight)
        .Operation("SwitchRoom", &RoomSwitcher::SwitchRoom);
}

void RoomSwitcher::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_roomsManager); }

void RoomSwitcher::SwitchRoom()
{
    // ActivateRoom would wait for its turn, so presses during a transition are dropped here
    // instead of queueing up. The routine is started on the manager, so it does not depend on this
    // button.
    if (!_roomsManager->IsInTransition())
        _roomsManager->Start(_roomsManager->ActivateRoom(_roomId));
}

void RoomSwitcher::OnUpdate() { _highlight->SetActive(_roomsManager->GetCurrentRoomId() == _roomId); }

}
