/*
 * Offers the level system's BeginAgain as an operation named "BeginAgain", so that scene content
 * can call it; the level system is injected and must be there before the first call.
 */
#include "game/ui/navigation/BeginLevelsAgainAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(BeginLevelsAgainAction);

void BeginLevelsAgainAction::Describe(Engine::TypeBuilder<BeginLevelsAgainAction>& type)
{
    type.Operation("BeginAgain", &BeginLevelsAgainAction::BeginAgain);
}

void BeginLevelsAgainAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelSystem);
}

void BeginLevelsAgainAction::BeginAgain() { _levelSystem->BeginAgain(); }

}
