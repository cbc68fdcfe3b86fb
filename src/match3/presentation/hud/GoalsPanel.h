#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;
class RequirementViewFactory;

/// The goals of a level that is not running, each as its designer has set it: for the popups around a level.
class GoalsPanel final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<GoalsPanel>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::AssetRef<RequirementViewFactory> _viewFactory;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevelInfoProvider;
    std::vector<Engine::Ref<Engine::SceneObject>> _views;
};

}
