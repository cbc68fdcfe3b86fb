/*
 * Passes the preload straight on to the level system and returns its process, so
 * InjectDependencies must have run before Preload is called.
 */
#include "match3/levels/CurrentLevelInfoLoaderAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CurrentLevelInfoLoaderAgent);

void CurrentLevelInfoLoaderAgent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelSystem);
}

Core::AsyncProcess CurrentLevelInfoLoaderAgent::Preload() { return _levelSystem->PreloadLevelAsset(); }

}
