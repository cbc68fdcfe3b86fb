/*
 * Runs one stage of a flight. Move asks the derived class for a path from where the object stands,
 * then a tween takes a part from 0 to 1 along it; OnMoved places the object, and steps and the end
 * are passed on as Updated and Finished.
 */
#include "core/presentation/movement/MovementController.h"

#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <limits>

namespace Morvane::Core {

void MovementController::Describe(Engine::TypeBuilder<MovementController>& type)
{
    type.Field("_time", &MovementController::_time)
        .Field("_speed", &MovementController::_speed)
        .Field("_easing", &MovementController::_easing)
        .Field("_isOrientedByPath", &MovementController::_isOrientedByPath);
}

void MovementController::Move(Engine::Vector3 end, MovementSequence& sequence)
{
    const Engine::Vector3 start = GetTransform().GetPosition();
    // Only a squared distance of zero is below this limit. Both events are then raised inside the
    // call, so the caller must have its own state ready before it calls Move.
    if ((end - start).SquaredLength() < std::numeric_limits<float>::denorm_min()) {
        Updated.Raise(1);
        Finished.Raise();
        return;
    }
    _sequence = sequence;
    _path = CreatePath(start, end);
    // A speed outweighs the time: a path of 10 units at speed 5 takes 2 seconds, whatever _time
    // says.
    const float time = _speed == 0 ? _time : _path->GetLength() / _speed;
    Engine::Tweens::Change(GetObject(), 0.f, 1.f, time, { this, &MovementController::OnMoved })
        .SetEasing(_easing)
        .WhenStepped({ this, &MovementController::OnUpdated })
        .WhenCompleted({ this, &MovementController::OnFinished });
}

void MovementController::Stop() { Engine::Tweens::CancelAll(GetObject()); }

void MovementController::OnMoved(float part)
{
    GetTransform().SetPosition(_path->GetPoint(part));
    if (!_isOrientedByPath)
        return;
    const Engine::Vector3 direction = _path->GetDirection(part);
    // Without a flat part there is no angle to take, so the object keeps its rotation. Otherwise
    // radians become degrees: a direction of (0, 1) gives 90.
    if (direction.Flat().SquaredLength() > 0)
        GetTransform().SetRotation(
            Engine::Quaternion::AroundView(std::atan2(direction.Y, direction.X) / Engine::DegreesToRadians));
}

}
