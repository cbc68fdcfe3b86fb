/*
 * Turns a transform about its Y axis, by a drag or at a steady speed while a button is held, and
 * lets it swing back to `_initialY` afterwards. Drag and buttons shut each other out through
 * `_isDragging` and `_heldSpeed`, and both go through `Turn`, which works from the transform's
 * present angle and stores none of its own. Whichever begins cancels the swing back and takes the
 * controls mode; `StopRotation` undoes both.
 */
#include "game/pet/PetRotator.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Game {

REGISTER_TYPE(PetRotator);

void PetRotator::Describe(Engine::TypeBuilder<PetRotator>& type)
{
    type.Field("_transformRotateId", &PetRotator::_transformRotateId)
        .Field("_dragSensitivity", &PetRotator::_dragSensitivity)
        .Field("_idleRotationSpeed", &PetRotator::_idleRotationSpeed)
        .Field("_initialY", &PetRotator::_initialY)
        .Field("_rotationSpeed", &PetRotator::_rotationSpeed)
        .Field("_largestTurn", &PetRotator::_largestTurn)
        .Field("_rotateGameMode", &PetRotator::_rotateGameMode)
        .Operation("OnLeftPointerDown", &PetRotator::OnLeftPointerDown)
        .Operation("OnLeftPointerUp", &PetRotator::OnLeftPointerUp)
        .Operation("OnLeftPointerEnter", &PetRotator::OnLeftPointerEnter)
        .Operation("OnRightPointerDown", &PetRotator::OnRightPointerDown)
        .Operation("OnRightPointerUp", &PetRotator::OnRightPointerUp)
        .Operation("OnRightPointerEnter", &PetRotator::OnRightPointerEnter);
}

void PetRotator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem, _gameControlsSystem);
}

void PetRotator::OnEnabled() { _transformToRotate = _transformLookupSystem->FindTransform(_transformRotateId); }

void PetRotator::OnDisabled()
{
    // The swing is cancelled before the rotation is set, or it could go on turning the pet away
    // from its rest. There is no swing back here: the pet stands at rest at once.
    _backRotation.Cancel();
    _heldSpeed = 0;
    _isDragging = false;
    _rotatingMode.Release();
    if (_transformToRotate)
        _transformToRotate->SetLocalRotation(Engine::Quaternion::FromEuler({ 0, _initialY, 0 }));
}

// The player turns it

void PetRotator::OnDragBegun(const Engine::PointerEvent&)
{
    if (_heldSpeed != 0)
        return; // the finger is on a button
    _isDragging = true;
    _backRotation.Cancel();
    EnableMode();
}

void PetRotator::OnDragged(const Engine::PointerEvent& event)
{
    if (_isDragging)
        Turn(event.Delta.X * _dragSensitivity); // its face goes with the finger
}

void PetRotator::OnDragEnded(const Engine::PointerEvent&)
{
    // A drag that a button has already ended must not stop the turning which that button began.
    if (_isDragging)
        StopRotation();
}

void PetRotator::BeginTurning(float speed)
{
    _isDragging = false;
    _heldSpeed = speed;
    _backRotation.Cancel();
    EnableMode();
}

void PetRotator::OnUpdate()
{
    if (_heldSpeed != 0)
        Turn(_heldSpeed * Engine::Clock::GetDelta());
}

/// A drag that comes to a button ends there.
void PetRotator::OnButtonEntered()
{
    // While a button is held, entering one changes nothing; otherwise the press itself could be
    // stopped by its own enter event.
    if (_heldSpeed == 0)
        StopRotation();
}

void PetRotator::Turn(float degrees)
{
    // With `_largestTurn` at 45, a turn of 40 and 10 more stops at 45. At 180 nothing is clamped:
    // 175 and 10 more give 185, which `GetTurn` next reads as -175, so the pet goes on round.
    float turned = GetTurn() + degrees;
    if (_largestTurn < 180)
        turned = std::clamp(turned, -_largestTurn, _largestTurn);
    _transformToRotate->SetLocalRotation(Engine::Quaternion::FromEuler({ 0, _initialY + turned, 0 }));
}

float PetRotator::GetTurn() const
{
    // The remainder brings the difference into -180 to 180, whichever way the angle is written:
    // with a rest of 180, an angle of -170 differs by -350 and gives 10.
    return std::remainder(_transformToRotate->GetLocalRotation().ToEuler().Y - _initialY, 360.f);
}

void PetRotator::EnableMode()
{
    // The token is taken once and kept, so a second start during the same turn does not enable the
    // mode again.
    if (!_rotatingMode && _rotateGameMode)
        _rotatingMode = _gameControlsSystem->EnableMode(_rotateGameMode);
}

// It turns back

void PetRotator::StopRotation()
{
    _isDragging = false;
    _heldSpeed = 0;
    RotateToZero();
    _rotatingMode.Release();
}

Engine::Tween PetRotator::RotateToZero(float rotationSpeed)
{
    const float speed = rotationSpeed > 0 ? rotationSpeed : _idleRotationSpeed;
    // Without a speed there would be a division by zero below; the pet stays as it is and the
    // caller gets an empty tween.
    if (speed <= 0)
        return {};
    // The time follows from the angle still to go: 90 degrees at 60 a second take 1.5 seconds.
    _backRotation.Cancel();
    _backRotation = Engine::Tweens::RotateLocally(
        *_transformToRotate, Engine::Quaternion::FromEuler({ 0, _initialY, 0 }), std::abs(GetTurn()) / speed);
    return _backRotation;
}

}
