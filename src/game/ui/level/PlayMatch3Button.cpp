/*
 * Guards the way into the next level: a click first checks that a level is left, then that the
 * price of a try can be paid, and then lets the base class open its popup.
 */
#include "game/ui/level/PlayMatch3Button.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/PriceInstance.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(PlayMatch3Button);

void PlayMatch3Button::Describe(Engine::TypeBuilder<PlayMatch3Button>& type)
{
    type.Base<ShowPopupOnButtonClicked>()
        .Field("_match3FailurePrice", &PlayMatch3Button::_match3FailurePrice)
        .Field("_noLevelsPopup", &PlayMatch3Button::_noLevelsPopup);
}

void PlayMatch3Button::InjectDependencies(Core::DependencyContainer& container)
{
    ShowPopupOnButtonClicked::InjectDependencies(container);
    container.Resolve(_instantiator, _popupSystem, _levelSystem, _levelFailureSystem);
}

// Needs the injected instantiator, so injection has to come before Init.
void PlayMatch3Button::Init() { _price = _match3FailurePrice->CreateInstance(*_instantiator); }

void PlayMatch3Button::OnButtonClicked()
{
    if (!_levelSystem->IsNextLevelAvailable()) {
        _popupSystem->Show(_noLevelsPopup);
        return;
    }
    if (!_price->CanBePayed())
        return _price->ShowFallbackOffer({ this, &PlayMatch3Button::PlayIfPaid });
    // Set before the popup opens, because PlayButtonPresenter reads this price when it is enabled.
    _levelFailureSystem->SetFailurePrice(_match3FailurePrice);
    ShowPopupOnButtonClicked::OnButtonClicked();
}

void PlayMatch3Button::PlayIfPaid()
{
    // The offer may have ended without a purchase. Without this check OnButtonClicked would open
    // it again straight away.
    if (_price->CanBePayed())
        OnButtonClicked();
}

}
