/*
 * Subscribes to the level's success event during injection, at the order given to the constructor,
 * and passes each win on through LevelSucceeded together with the current level info.
 */
#include "match3/levels/completion/LevelSuccessAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/completion/LevelCompletionSystem.h"

namespace Morvane::Match3 {

void LevelSuccessAgent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_currentLevel);
    container.Resolve<LevelCompletionSystem>()->AddLevelSucceededEventHandler(
        { this, &LevelSuccessAgent::OnLevelSucceeded }, _order);
}

void LevelSuccessAgent::OnLevelSucceeded() { LevelSucceeded.Raise(_currentLevel->GetCurrentLevelInfo()); }

}
