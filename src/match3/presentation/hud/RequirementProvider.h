#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Match3 {

class RequirementViewProvider;

/// Offers the view of a goal as the place that its chips fly to, as long as the view can be seen.
class RequirementProvider final : public RequirementInstancePresenter, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<RequirementProvider>& type);

    const Engine::Ref<RequirementInstance>& GetInstance() const { return GetSourceModel(); }
    const Engine::Ref<Engine::Transform>& GetFlyObject() const { return _flyObject; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void UpdateModel() override { }

    Engine::Ref<Engine::Transform> _flyObject;

    Engine::Ref<RequirementViewProvider> _requirementViewProvider;
};

}
