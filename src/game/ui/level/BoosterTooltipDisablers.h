#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"

#include <vector>

namespace Morvane::Core {
class PopupSystem;
}

namespace Morvane::Game {

class BoosterTooltipPresenter;

/// Closes tooltips wherever the player presses. A press on a tooltip's own button lets the click show it anew.
class BoosterTooltipTouchScreenDisabler final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BoosterTooltipTouchScreenDisabler>& type);

private:
    void OnEnabled() override;
    void OnPressed();

    std::vector<Engine::Ref<BoosterTooltipPresenter>> _linkedPresenters;
};

/// Closes tooltips when any popup closes.
class BoosterTooltipPopUpDisabler final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BoosterTooltipPopUpDisabler>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnPopupClosed();

    std::vector<Engine::Ref<BoosterTooltipPresenter>> _linkedPresenters;

    Engine::Ref<Core::PopupSystem> _popupSystem;
};

}
