#include "match3/levels/completion/timer/LevelDurationGoalInstanceContainer.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/LevelDurationGoal.h"
#include "match3/levels/completion/timer/LevelDurationTimer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationGoalInstanceContainer);

void LevelDurationGoalInstanceContainer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _timer);
}

void LevelDurationGoalInstanceContainer::Init()
{
    _goal = std::make_shared<LevelDurationGoal>();
    _goals = { _goal->CreateInstance(*_instantiator) };
    _timer->TimerEnded.Add(this, &LevelDurationGoalInstanceContainer::OnTimerEnded);
}

void LevelDurationGoalInstanceContainer::Dispose() { _goals.clear(); }

void LevelDurationGoalInstanceContainer::OnTimerEnded() { _goals.front()->SetReached(); }

}
