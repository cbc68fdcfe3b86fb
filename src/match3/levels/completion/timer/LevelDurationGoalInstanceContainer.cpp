/*
 * Builds a goal from the duration that the container holds at Init, so the count and the clock
 * agree from the start.
 */
#include "match3/levels/completion/timer/LevelDurationGoalInstanceContainer.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/LevelDurationContainer.h"
#include "match3/levels/completion/timer/LevelDurationGoal.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationGoalInstanceContainer);

void LevelDurationGoalInstanceContainer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_duration, _instantiator);
}

void LevelDurationGoalInstanceContainer::Init()
{
    // Kept in a member, since the instance is made from a reference to it.
    _goal = LevelDurationGoal().WithCount(_duration->GetCurrentLevelDuration());
    _goals = { _goal->CreateInstance(*_instantiator) };
}

void LevelDurationGoalInstanceContainer::Dispose() { _goals.clear(); }

}
