/*
 * Runs the brushing as one routine that spawns the brush, waits for it to be shown, puts up the
 * bar and the hint, and then waits until the brush reports a progress of 1. Meanwhile the work is
 * done by handlers of the brush's events: they open and close the pet's mouth, remove the dirt
 * that a trail has reached, and make the pet react to the seek tooth.
 */
#include "game/care/teeth/ActivityActionTeethBrushing.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/care/teeth/ToothbrushController.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionTeethBrushing);

void ActivityActionTeethBrushing::Describe(Engine::TypeBuilder<ActivityActionTeethBrushing>& type)
{
    type.Base<CareStep>()
        .Field("toothbrushTemplate", &ActivityActionTeethBrushing::_toothbrushTemplate)
        .Field("openTeethParamName", &ActivityActionTeethBrushing::_openTeethParamName)
        .Field("reactTriggerName", &ActivityActionTeethBrushing::_reactTriggerName);
}

Engine::Routine ActivityActionTeethBrushing::ActionRoutine()
{
    co_await Begin();
    _toothbrush = Spawn(*_toothbrushTemplate).Get<ToothbrushController>();
    co_await _toothbrush->Show();
    SpawnBar();
    SpawnHint(*_toothbrush);
    _toothbrush->TransformStarted.Add(this, &ActivityActionTeethBrushing::OpenMouth);
    _toothbrush->TransformFinished.Add(this, &ActivityActionTeethBrushing::CloseMouth);
    _toothbrush->TrailLeft.Add(this, &ActivityActionTeethBrushing::OnTrailLeft);
    _toothbrush->SeekToothTouched.Add(this, &ActivityActionTeethBrushing::OnSeekToothTouched);
    co_await Engine::Until([this] { return _toothbrush->GetProgress() >= 1; });
    co_await PutAway(_toothbrush);
    // Closes the mouth whether or not TransformFinished came after the last trail; setting the
    // flag to false twice changes nothing.
    CloseMouth();
    co_await Complete();
}

void ActivityActionTeethBrushing::OpenMouth() { GetPetAnimator().SetBool(_openTeethParamName, true); }

void ActivityActionTeethBrushing::CloseMouth() { GetPetAnimator().SetBool(_openTeethParamName, false); }

void ActivityActionTeethBrushing::OnTrailLeft(Engine::SceneObject& dirt)
{
    // LeaveTrail stores the new progress before it raises TrailLeft, so the bar already counts
    // this trail.
    ShowProgress(_toothbrush->GetProgress());
    // Dirt that stayed would be found by its tag again, and would still count among what is left
    // to brush.
    Remove(dirt);
}

std::optional<Engine::Vector2> ActivityActionTeethBrushing::FindWork() const
{
    const auto dirt = _toothbrush->FindDirt();
    return dirt ? std::optional(dirt->GetTransform().GetPosition().Flat()) : std::nullopt;
}

void ActivityActionTeethBrushing::OnSeekToothTouched() { GetPetAnimator().SetTrigger(_reactTriggerName); }

}
