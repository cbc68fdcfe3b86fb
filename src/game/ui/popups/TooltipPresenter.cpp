/*
 * Shows a bubble on a click and removes it once its animator has reached the end state. The bubble
 * and the routine that waits for it belong together: CloseTooltip ends both, whether the routine
 * itself calls it or another presenter.
 */
#include "game/ui/popups/TooltipPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"

namespace Morvane::Game {

void TooltipPresenter::Describe(Engine::TypeBuilder<TooltipPresenter>& type)
{
    type.Field("_linkedPresenters", &TooltipPresenter::_linkedPresenters)
        .Field("_container", &TooltipPresenter::_container)
        .Field("_tooltipPrefab", &TooltipPresenter::_tooltipPrefab)
        .Field("_button", &TooltipPresenter::_button)
        .Field("_endStateName", &TooltipPresenter::_endStateName);
}

void TooltipPresenter::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void TooltipPresenter::OnEnabled() { _button->Clicked.Add(WhileEnabled(this), &TooltipPresenter::ShowTooltip); }

void TooltipPresenter::ShowTooltip()
{
    if (_showing.IsRunning())
        return;
    // The links work one way: to silence each other, two presenters must each list the other.
    for (const auto& linked : _linkedPresenters)
        linked->CloseTooltip();
    CloseTooltip();
    _showing = Start(Show());
}

Engine::Routine TooltipPresenter::Show()
{
    _tooltip = _instantiator->Instantiate(*_tooltipPrefab, _container.Get(), Engine::Placement::KeepLocal);
    // The bubble may be gone before its animation ends, so it is checked before its animator is
    // asked. A state name that the animator doesn't reach keeps the routine waiting, and further
    // clicks are ignored meanwhile.
    co_await Engine::Until([this] { return !_tooltip || _tooltip->Get<Engine::Animator>()->IsInState(_endStateName); });
    CloseTooltip();
}

void TooltipPresenter::CloseTooltip()
{
    _instantiator->DisposeGameObject(std::exchange(_tooltip, {}));
    Stop(_showing);
}

}
