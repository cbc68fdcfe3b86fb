/*
 * Gives panels of requirements a common course: injection, Init to build the views, Dispose to
 * remove them. A derived panel names its list in GetRequirementInstances. If it also overrides
 * InjectDependencies, it has to call the base, or the instantiator stays unset.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class RequirementInstance;
class RequirementInstanceRootPresenter;
class RequirementViewFactory;

/// Shows goals or limitations of the running level side by side, in the level's order.
class RequirementInstancesPanel : public Core::BaseBehaviour,
                                  public Core::IInjectable,
                                  public Core::IInitable,
                                  public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<RequirementInstancesPanel>& type);

    /// The view that shows this one; none while it can't be seen.
    Engine::Ref<RequirementInstanceRootPresenter> FindRootPresenter(const RequirementInstance& instance) const;

protected:
    using Instances = std::vector<std::shared_ptr<RequirementInstance>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    // Init calls this after injection and walks the returned reference, so the list must not
    // change while views are being added.
    virtual const Instances& GetRequirementInstances() const = 0;

    // Dispose removes the view whatever the container, but FindRootPresenter finds it only below
    // _presentersContainer.
    void AddView(RequirementInstance& instance, Engine::SceneObject& container);

private:
    Engine::AssetRef<RequirementViewFactory> _viewFactory;
    Engine::Ref<Engine::SceneObject> _presentersContainer;

    Engine::Ref<Core::Instantiator> _instantiator;
    // In order of creation, holding only the views that the factory really made.
    std::vector<Engine::Ref<Engine::SceneObject>> _views;
};

}
