/*
 * Creates an instance for each requirement in one of the level's lists and disposes of them at the
 * end.
 */
#include "match3/levels/requirements/LevelRequirementsSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Match3 {

void LevelRequirementsSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
    _level = container.Resolve<ICurrentLevelInfoProvider>()->GetCurrentLevelInfo()->Level;
}

void LevelRequirementsSystem::Init()
{
    // `_list` points to the getter that the derived class passed in, called here on the level.
    for (const auto& requirement : ((*_level).*_list)())
        _instances.push_back(requirement->CreateInstance(*_instantiator));
}

void LevelRequirementsSystem::Dispose()
{
    // Disposed explicitly, because others may still share the instances after the list is cleared.
    for (const auto& instance : _instances)
        instance->Dispose();
    _instances.clear();
}

}
