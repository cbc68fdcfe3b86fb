#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/Routine.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Game {

/// A button that explains something in a bubble. Of the linked ones only one speaks at a time.
class TooltipPresenter : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TooltipPresenter>& type);

    /// Until its animation has come to the end.
    void ShowTooltip();
    void CloseTooltip();

protected:
    void OnEnabled() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine Show();

    std::vector<Engine::Ref<TooltipPresenter>> _linkedPresenters;
    Engine::Ref<Engine::SceneObject> _container;
    Engine::Ref<Engine::SceneObject> _tooltipPrefab;
    Engine::Ref<Engine::Button> _button;
    std::string _endStateName = "Ended";

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::SceneObject> _tooltip;
    Engine::RoutineHandle _showing;
};

}
