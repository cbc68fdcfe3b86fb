/*
 * Builds views in Init for the instances that the derived panel supplies, and removes them in
 * Dispose. FindRootPresenter doesn't use the list of views: it searches the objects below the
 * container, so a view is found only if it carries a RequirementInstanceRootPresenter.
 */
#include "match3/presentation/hud/RequirementInstancesPanel.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/presentation/hud/RequirementInstanceRootPresenter.h"
#include "match3/presentation/hud/RequirementViewFactory.h"

namespace Morvane::Match3 {

void RequirementInstancesPanel::Describe(Engine::TypeBuilder<RequirementInstancesPanel>& type)
{
    type.Field("_viewFactory", &RequirementInstancesPanel::_viewFactory)
        .Field("_presentersContainer", &RequirementInstancesPanel::_presentersContainer);
}

void RequirementInstancesPanel::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void RequirementInstancesPanel::Init()
{
    for (const auto& instance : GetRequirementInstances())
        AddView(*instance, *_presentersContainer);
}

void RequirementInstancesPanel::Dispose()
{
    // The reverse of the order in which they were made.
    for (auto view = _views.rbegin(); view != _views.rend(); ++view)
        _instantiator->DisposeGameObject(*view);
    // Without this a second Dispose would go through the same views again.
    _views.clear();
}

void RequirementInstancesPanel::AddView(RequirementInstance& instance, Engine::SceneObject& container)
{
    const auto& kind = instance.GetBaseRequirement();
    // The kind selects the view and the instance is what it presents. When the factory gives
    // nothing, the instance is skipped, so there can be fewer views than instances.
    if (const auto view = _viewFactory->Create(kind, instance, *_instantiator, &container))
        _views.push_back(view);
}

Engine::Ref<RequirementInstanceRootPresenter> RequirementInstancesPanel::FindRootPresenter(
    const RequirementInstance& instance) const
{
    // Instances are compared by address, so another one of the same kind doesn't match.
    if (_presentersContainer && _presentersContainer->IsActive())
        for (const auto& root :
            _presentersContainer->GetAllInChildren<RequirementInstanceRootPresenter>(Engine::Inactive::Skipped))
            if (root->GetRequirementInstance().Get() == &instance)
                return root;
    return nullptr;
}

}
