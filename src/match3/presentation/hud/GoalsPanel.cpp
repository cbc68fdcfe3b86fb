/*
 * Builds views for the goals of the current level when enabled and disposes of them when disabled,
 * so each opening shows the level that is current then.
 */
#include "match3/presentation/hud/GoalsPanel.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/presentation/hud/RequirementViewFactory.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GoalsPanel);

void GoalsPanel::Describe(Engine::TypeBuilder<GoalsPanel>& type)
{
    type.Field("_viewFactory", &GoalsPanel::_viewFactory);
}

void GoalsPanel::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _currentLevelInfoProvider);
}

void GoalsPanel::OnEnabled()
{
    const auto info = _currentLevelInfoProvider->GetCurrentLevelInfo();
    // Without a current level the panel stays empty.
    if (!info || !info->Level)
        return;
    // A goal for which the factory gives no view is skipped.
    for (const auto& goal : info->Level->GetGoals())
        if (const auto view = _viewFactory->Create(*goal, *_instantiator, &GetObject()))
            _views.push_back(view);
}

void GoalsPanel::OnDisabled()
{
    for (const auto& view : _views)
        _instantiator->DisposeGameObject(view);
    // Forgetting the views keeps the next disabling from disposing of them twice.
    _views.clear();
}

}
