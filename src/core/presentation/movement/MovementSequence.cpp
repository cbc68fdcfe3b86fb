/*
 * Flies an object through its controllers, one after another. Move sets the first stage,
 * StartStage starts the next enabled controller, and that one's Finished comes back through
 * OnStageFinished until none is left and Finish tells the listeners. The index _stage also says
 * whether the object is moving: from the number of controllers upwards it rests.
 */
#include "core/presentation/movement/MovementSequence.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementController.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(MovementSequence);

void MovementSequence::Describe(Engine::TypeBuilder<MovementSequence>& type)
{
    type.Field("_controllers", &MovementSequence::_controllers)
        .Field("FinishedEvent", &MovementSequence::FinishedEvent);
}

void MovementSequence::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

void MovementSequence::Init()
{
    for (const auto& controller : _controllers) {
        controller->Finished.Add(this, &MovementSequence::OnStageFinished);
        controller->Updated.Add(this, &MovementSequence::OnStageUpdated);
    }
}

void MovementSequence::Move(Engine::Vector3 start, Engine::Vector3 end, AfterMovement after)
{
    GetTransform().SetPosition(start);
    Move(end, after);
}

void MovementSequence::Move(Engine::Vector3 end, AfterMovement after)
{
    Stop();
    _startPosition = GetTransform().GetPosition();
    // The end's depth is dropped: from a depth of 2, an end of (3, 4, 9) becomes (3, 4, 2).
    _targetPosition = { end.Flat(), _startPosition.Z };
    _after = after;
    _stage = 0;
    // Target, stage and _after must be set by now, since a controller that is already at the end
    // finishes within this call and can lead right through to Finish.
    StartStage();
    Started.Raise(*this);
}

void MovementSequence::Stop()
{
    if (!IsMoving())
        return;
    // The index must still point to the running controller here; only then does it go past the
    // last one.
    _controllers[_stage]->Stop();
    _stage = _controllers.size();
}

void MovementSequence::StartStage()
{
    // Disabled stages are passed over; with none enabled, or an empty list, the flight finishes at
    // once.
    while (IsMoving() && !_controllers[_stage]->IsEnabled())
        ++_stage;
    // The target is read anew for each stage, so SetTargetPosition during a flight counts from the
    // next stage on.
    if (IsMoving())
        _controllers[_stage]->Move(_targetPosition, *this);
    else
        Finish();
}

void MovementSequence::OnStageFinished()
{
    ++_stage;
    StartStage();
}

void MovementSequence::OnStageUpdated(float part)
{
    // Halfway through the second of two stages this gives (1 + 0.5) / 2 = 0.75. Stages that were
    // passed over count in the divisor too.
    Updated.Raise(*this, (float(_stage) + part) / float(_controllers.size()));
}

void MovementSequence::Finish()
{
    Finished.Raise(*this);
    FinishedEvent.Raise();
    // Comes last, so that the listeners above still find the object.
    if (_after == AfterMovement::Destroy)
        _instantiator->DisposeGameObject(GetObject());
}

float MovementSequence::GetTotalTime() const
{
    float time = 0;
    for (const auto& controller : _controllers)
        time += controller->GetDuration();
    return time;
}

}
