/*
 * Lets state machines drive the rooms of the home. Each step gets the RoomsManager by injection
 * through RoomStep and does its work in OnEnter. Steps that only set a value or send an event
 * finish at once, while those that load or switch rooms hand a routine to FinishAfter. The steps
 * that move the pet or select by room need a current room, so a switch or the fallback has to come
 * before them.
 */
#include "game/rooms/RoomSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"
#include "game/rooms/RoomController.h"
#include "game/rooms/RoomsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionSwitchRoom);
REGISTER_TYPE(SelectCurrentRoomStateAction);
REGISTER_TYPE(SelectRoomFallbackAction);
REGISTER_TYPE(SetLockedRoomStateAction);
REGISTER_TYPE(SetLockedRoomDecorationModeStateAction);
REGISTER_TYPE(ActivityActionPreloadRoom);
REGISTER_TYPE(ActivityActionActivatePetTransform);
REGISTER_TYPE(ActivityActionCommitPetTransform);

void RoomStep::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_roomsManager); }

void ActivityActionSwitchRoom::Describe(Engine::TypeBuilder<ActivityActionSwitchRoom>& type)
{
    type.Field("roomId", &ActivityActionSwitchRoom::_roomId);
}

// The routine also covers the wait for a transition that is already running, so this step can take
// longer than its own switch.
void ActivityActionSwitchRoom::OnEnter() { FinishAfter(GetRoomsManager().ActivateRoom(_roomId)); }

void SelectCurrentRoomStateAction::OnEnter()
{
    // The current room must have an entry in the manager's events map; the machine then goes on by
    // that event's name.
    GetMachine().SendEvent(GetRoomsManager().GetRoomEvents().Get(GetRoomsManager().GetCurrentRoomId())->GetEventName());
    Finish();
}

void SelectRoomFallbackAction::Describe(Engine::TypeBuilder<SelectRoomFallbackAction>& type)
{
    type.Field("roomId", &SelectRoomFallbackAction::_roomId);
}

void SelectRoomFallbackAction::InjectDependencies(Core::DependencyContainer& container)
{
    // The base has to be called, or GetRoomsManager would have nothing to give.
    RoomStep::InjectDependencies(container);
    container.Resolve(_loadingScreenLockHelper);
}

// Locked at Init and not on entering, so that the loading screen cannot go away before the machine
// gets to this step.
void SelectRoomFallbackAction::Init() { _loadingScreenLock = _loadingScreenLockHelper->Lock(); }

Engine::Routine SelectRoomFallbackAction::Enter()
{
    // With a current room there is nothing to load, and the step only lets go of the loading
    // screen. Otherwise the screen stays until the fallback room is active.
    if (!GetRoomsManager().GetCurrentRoomId())
        co_await GetRoomsManager().ActivateRoom(_roomId);
    // Releases the lock as soon as a room is there, without waiting for the step itself to be
    // disposed of.
    Dispose();
}

void SelectRoomFallbackAction::Dispose()
{
    // Can run twice, from Enter and again at the end of the step's life. It also covers a step
    // that was never entered.
    if (_loadingScreenLock)
        _loadingScreenLock.Release();
}

void SetLockedRoomStateAction::Describe(Engine::TypeBuilder<SetLockedRoomStateAction>& type)
{
    type.Field("roomId", &SetLockedRoomStateAction::_roomId).Field("isLocked", &SetLockedRoomStateAction::_isLocked);
}

void SetLockedRoomStateAction::OnEnter()
{
    // Raises RoomState::Changed even if the lock already had this value. A room that has no state
    // yet gets one here.
    GetRoomsManager().GetRoomState(*_roomId).SetRoomLocked(_isLocked);
    Finish();
}

void SetLockedRoomDecorationModeStateAction::Describe(Engine::TypeBuilder<SetLockedRoomDecorationModeStateAction>& type)
{
    type.Field("roomId", &SetLockedRoomDecorationModeStateAction::_roomId)
        .Field("isLocked", &SetLockedRoomDecorationModeStateAction::_isLocked);
}

void SetLockedRoomDecorationModeStateAction::OnEnter()
{
    // Independent of the lock on the room itself: neither one changes the other.
    GetRoomsManager().GetRoomState(*_roomId).SetRoomDecorationLocked(_isLocked);
    Finish();
}

void ActivityActionPreloadRoom::Describe(Engine::TypeBuilder<ActivityActionPreloadRoom>& type)
{
    type.Field("roomId", &ActivityActionPreloadRoom::_roomId)
        .Field("finishImmediately", &ActivityActionPreloadRoom::_finishImmediately);
}

void ActivityActionPreloadRoom::OnEnter()
{
    // The load is asked for in both cases. With finishImmediately the machine goes on without
    // waiting, and a later switch picks up the same load from the manager.
    FinishAfter(Preload());
    if (_finishImmediately)
        Finish();
}

Engine::Routine ActivityActionPreloadRoom::Preload()
{
    // Turns the manager's process into a routine, which is what FinishAfter is given.
    co_await Engine::Finished(GetRoomsManager().PreloadRoom(_roomId));
}

void ActivityActionActivatePetTransform::Describe(Engine::TypeBuilder<ActivityActionActivatePetTransform>& type)
{
    type.Field("petTransformId", &ActivityActionActivatePetTransform::_petTransformId);
}

void ActivityActionActivatePetTransform::OnEnter()
{
    // Lasts only as long as the room's controller keeps it; the saved place stays as it was.
    GetRoomsManager().GetCurrentRoom()->ActivatePetTransform(_petTransformId);
    Finish();
}

void ActivityActionCommitPetTransform::Describe(Engine::TypeBuilder<ActivityActionCommitPetTransform>& type)
{
    type.Field("petTransformId", &ActivityActionCommitPetTransform::_petTransformId);
}

void ActivityActionCommitPetTransform::OnEnter()
{
    // Acts on the room that is current when the step is entered, whichever that is.
    GetRoomsManager().GetCurrentRoom()->CommitPetTransform(_petTransformId);
    Finish();
}

}
