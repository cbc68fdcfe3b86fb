/*
 * Ties a goal to the level's clock: its count is taken as seconds for the duration container, and
 * the end of the timer marks it reached.
 */
#include "match3/levels/completion/timer/LevelDurationGoal.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/LevelDurationContainer.h"
#include "match3/levels/completion/timer/LevelDurationTimer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationGoal);

std::shared_ptr<RequirementInstance> LevelDurationGoal::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<LevelDurationGoalInstance>(*this);
}

void LevelDurationGoalInstance::InjectDependencies(Core::DependencyContainer& container)
{
    RequirementInstance::InjectDependencies(container);
    container.Resolve(_duration, _timer);
}

/// The timer itself is initialised later, and takes the duration then.
void LevelDurationGoalInstance::Init()
{
    RequirementInstance::Init();
    // The cast holds because LevelDurationGoal::CreateInstance hands itself to the instance as its
    // base requirement.
    _duration->SetLevelDuration(static_cast<LevelDurationGoal&>(GetBaseRequirement()).GetRequiredCount());
    _timer->TimerEnded.Add(this, &LevelDurationGoalInstance::SetReached);
}

void LevelDurationGoalInstance::SetReached()
{
    // Set before the change is told, so that whoever asks IsReached in answer already gets true.
    _timeIsUp = true;
    OnChanged(Requirement::ModificationType::LevelSucceeded);
}

}
