/*
 * Registers two named text properties, the random seed and the level id, with the debug properties
 * system and takes them out again on disposal. Injection has to come before Init, which uses the
 * resolved system at once.
 */
#include "match3/board/Match3DebugPropertiesProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/DebugPropertiesSystem.h"
#include "core/util/ICustomRandom.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Match3DebugPropertiesProvider);

void Match3DebugPropertiesProvider::InjectDependencies(Core::DependencyContainer& container)
{
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    container.Resolve(_debugPropertiesSystem, _currentLevel);
}

void Match3DebugPropertiesProvider::Init()
{
    // The callback reads the seed when it is asked for, not now. It captures this object, so the
    // registration must not outlive it.
    _debugPropertiesSystem->RegisterPropertyProvider(
        SeedPropertyName, [this] { return std::to_string(_random->GetSeed()); });
    _debugPropertiesSystem->RegisterPropertyProvider(
        LevelPropertyName, [this] { return _currentLevel->GetCurrentLevelInfo()->Id; });
}

void Match3DebugPropertiesProvider::Dispose()
{
    // Without a resolved system there is nothing to unregister from, as when disposal comes before
    // injection.
    if (!_debugPropertiesSystem)
        return;
    _debugPropertiesSystem->UnregisterPropertyProvider(SeedPropertyName);
    _debugPropertiesSystem->UnregisterPropertyProvider(LevelPropertyName);
}

}
