/*
 * Runs one room: which control modes are on, and where the pet stands. Control modes are held as
 * tokens, and a mode lasts as long as its token is held. Activate and Deactivate pair the modes
 * with the transition camera, while Decorate and the completion event swap the room mode for the
 * decoration mode and back. The pet's place is kept here for the moment and written to the room's
 * saved state only by a commit.
 */
#include "game/rooms/RoomController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/RoomsManager.h"
#include "game/rooms/RoomsTransitionCameraController.h"

namespace Morvane::Game {

REGISTER_TYPE(RoomController);

void RoomController::Describe(Engine::TypeBuilder<RoomController>& type)
{
    type.Field("_roomId", &RoomController::_roomId)
        .Field("_roomCameraGameMode", &RoomController::_roomCameraGameMode)
        .Field("_roomRelatedGameMode", &RoomController::_roomRelatedGameMode)
        .Field("_decoratingGameMode", &RoomController::_decoratingGameMode)
        .Field("_decorationControllers", &RoomController::_decorationControllers)
        .Field("_decorationComplete", &RoomController::_decorationComplete)
        .Field("_petTransforms", &RoomController::_petTransforms)
        .Field("_defaultPetTransformId", &RoomController::_defaultPetTransformId)
        .Field("_activePetTransformIdChange", &RoomController::_activePetTransformIdChange);
}

void RoomController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem, _dataVariablesManager, _roomsManager, _camera);
}

void RoomController::Init()
{
    _decorationCompleted = _dataVariablesManager->GetEventShared(_decorationComplete);
    _decorationCompleted->Add(this, &RoomController::OnDecorationCompleted);
    const auto& saved = _roomsManager->GetRoomState(*_roomId).GetActivePetTransformId();
    // A new RoomState starts with the manager's default place, which here means that nothing was
    // chosen for this room. If the manager's default is P and this room's own is Q, a saved P
    // gives Q, while a saved R stays R.
    _activePetTransformId = saved == _roomsManager->GetDefaultPetTransformId() ? _defaultPetTransformId : saved;
}

void RoomController::Dispose() { ReleaseModes(); }

// The pet's place

Engine::Ref<Engine::Transform> RoomController::GetActivePetTransform() const
{
    const auto* place = _petTransforms.Find(_activePetTransformId);
    // A place that this room does not list, or none at all, leads to the home's common default
    // transform.
    return place ? *place : _roomsManager->GetDefaultPetTransform();
}

void RoomController::ActivatePetTransform(const Engine::AssetRef<PetTransformId>& id)
{
    _activePetTransformId = id;
    // Raised after the id is set, so that listeners who ask for the transform get the new one.
    _dataVariablesManager->GetEventShared(_activePetTransformIdChange)->Raise();
}

void RoomController::CommitPetTransform(const Engine::AssetRef<PetTransformId>& id)
{
    ActivatePetTransform(id);
    // RoomState raises no change for the place; listeners hear of it through the event above,
    // which comes before the saved value is replaced.
    _roomsManager->GetRoomState(*_roomId).SetActivePetTransformId(id);
}

// Coming, going, decorating

Core::Token RoomController::Enable(const Core::GameControlsModeRef& mode) const
{
    // A mode left unset in the content gives an empty token, so a room need not have every mode.
    return mode ? _gameControlsSystem->GetDefaultContext().EnableMode(mode) : Core::Token();
}

void RoomController::ActivateImmediate()
{
    _cameraMode = Enable(_roomCameraGameMode);
    _roomMode = Enable(_roomRelatedGameMode);
}

Engine::Routine RoomController::Activate()
{
    _cameraMode = Enable(_roomCameraGameMode);
    // The camera mode is on while the view opens, but the room mode waits until it is open, so
    // Decorate does nothing before then.
    co_await _camera->Uncover();
    _roomMode = Enable(_roomRelatedGameMode);
}

Engine::Routine RoomController::Deactivate()
{
    // Released before the camera covers the room, so that the room's modes are already off during
    // the way out.
    ReleaseModes();
    co_await _camera->Cover();
}

void RoomController::ReleaseModes()
{
    _cameraMode.Release();
    _roomMode.Release();
    _decorationMode.Release();
}

void RoomController::Decorate()
{
    // Only possible from the room mode. A second call while decorating, or one during a
    // transition, is ignored.
    if (_decorationMode || !_roomMode)
        return;
    _roomMode.Release();
    _decorationMode = Enable(_decoratingGameMode);
}

void RoomController::OnDecorationCompleted()
{
    // The event can come while this room is not decorating. It must not turn on the room mode
    // then, least of all in a room that was left.
    if (!_decorationMode || _roomMode)
        return;
    _decorationMode.Release();
    _roomMode = Enable(_roomRelatedGameMode);
}

}
