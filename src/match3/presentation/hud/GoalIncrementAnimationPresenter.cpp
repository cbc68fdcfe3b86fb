/*
 * Plays a clip on a goal's picture when the counter beside it reports progress.
 */
#include "match3/presentation/hud/GoalIncrementAnimationPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/presentation/hud/CountedRequirementInstanceCounterPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GoalIncrementAnimationPresenter);

void GoalIncrementAnimationPresenter::Describe(Engine::TypeBuilder<GoalIncrementAnimationPresenter>& type)
{
    type.Field("_animationGoalIcon", &GoalIncrementAnimationPresenter::_animationGoalIcon);
}

void GoalIncrementAnimationPresenter::OnWake()
{
    // The counter has to be on the same object when this wakes; otherwise nothing is subscribed.
    if (const auto counter = GetObject().Get<CountedRequirementInstanceCounterPresenter>())
        counter->IncrementCompleted.Add(this, &GoalIncrementAnimationPresenter::OnIncrementCompleted);
}

void GoalIncrementAnimationPresenter::OnIncrementCompleted()
{
    // A report during a running clip is dropped, not queued, so a quick series of arrivals can
    // give a single play.
    if (_animationGoalIcon && !_animationGoalIcon->IsPlaying())
        _animationGoalIcon->Play();
}

}
