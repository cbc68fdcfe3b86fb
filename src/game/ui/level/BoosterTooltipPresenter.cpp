#include "game/ui/level/BoosterTooltipPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"

namespace Morvane::Game {

REGISTER_TYPE(BoosterTooltipPresenter);

void BoosterTooltipPresenter::Describe(Engine::TypeBuilder<BoosterTooltipPresenter>& type)
{
    type.Field("_linkedPresenters", &BoosterTooltipPresenter::_linkedPresenters)
        .Field("_container", &BoosterTooltipPresenter::_container)
        .Field("_tooltipPrefab", &BoosterTooltipPresenter::_tooltipPrefab)
        .Field("_button", &BoosterTooltipPresenter::_button)
        .Field("_endStateName", &BoosterTooltipPresenter::_endStateName);
}

void BoosterTooltipPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _instantiator = container.Resolve<Core::Instantiator>();
}

void BoosterTooltipPresenter::OnEnabled() { _button->Clicked.Add(this, &BoosterTooltipPresenter::ShowTooltip); }

void BoosterTooltipPresenter::OnDisabled()
{
    if (_button)
        _button->Clicked.Remove(this, &BoosterTooltipPresenter::ShowTooltip);
}

void BoosterTooltipPresenter::ShowTooltip()
{
    if (_showing.IsRunning())
        return;
    for (const auto& linked : _linkedPresenters)
        linked->CloseTooltip();
    CloseTooltip();
    _showing = Start(Show());
}

Engine::Routine BoosterTooltipPresenter::Show()
{
    _tooltip = _instantiator->Instantiate(*_tooltipPrefab, _container.Get(), Engine::Placement::KeepLocal);
    co_await Engine::Until([this] { return !_tooltip || _tooltip->Get<Engine::Animator>()->IsInState(_endStateName); });
    CloseTooltip();
}

void BoosterTooltipPresenter::CloseTooltip()
{
    _instantiator->DisposeGameObject(std::exchange(_tooltip, {}));
    Stop(_showing);
}

}
