/*
 * Answers whether one configured level has been completed by passing the question on to the
 * checker that the container supplies, so ShouldBeActive may only be called once injection has
 * taken place.
 */
#include "match3/levels/LevelCompletedCondition.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelCompletedCondition);

void LevelCompletedCondition::Describe(Engine::TypeBuilder<LevelCompletedCondition>& type)
{
    type.Field("_checkLevel", &LevelCompletedCondition::_checkLevel);
}

void LevelCompletedCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelCompleteChecker);
}

bool LevelCompletedCondition::ShouldBeActive() const { return _levelCompleteChecker->IsLevelCompleted(_checkLevel); }

}
