/*
 * Runs the sale of one pack from the offer to the closing of the popup. Offer subscribes to the
 * pack's events; Buy, a completed store purchase and a watched video are the ways to obtain it.
 * They meet in OnGiven, which marks the offer as decided and starts the presentation, and that
 * hides the popup at its end. Two flags steer this: _isDecided stops further buying, and
 * _isPresenting holds back the hiding while rewards are in flight.
 */
#include "game/ui/level/ProductPackOfferPopup.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPack.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Button.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/RewardedVideoButton.h"
#include "game/ui/items/PurchasedRewardsFlight.h"
#include "game/ui/items/ShowOnButton.h"

namespace Morvane::Game {

REGISTER_TYPE(ProductPackOfferPopup);

void ProductPackOfferPopup::Describe(Engine::TypeBuilder<ProductPackOfferPopup>& type)
{
    type.Base<Popup>()
        .Field("_productPack", &ProductPackOfferPopup::_productPack)
        .Field("_priceFormat", &ProductPackOfferPopup::_priceFormat)
        .Field("_priceText", &ProductPackOfferPopup::_priceText)
        .Field("_buyButton", &ProductPackOfferPopup::_buyButton)
        .Field("_rewardsFlight", &ProductPackOfferPopup::_rewardsFlight)
        .Field("_rewardedProductPack", &ProductPackOfferPopup::_rewardedProductPack)
        .Field("_rewardedVideoButton", &ProductPackOfferPopup::_rewardedVideoButton)
        .Field("_rewardedPlacementName", &ProductPackOfferPopup::_rewardedPlacementName)
        .Operation("Buy", &ProductPackOfferPopup::Buy)
        .Operation("OnPurchaseComplete", &ProductPackOfferPopup::OnPurchaseComplete)
        .Operation("ShowRewardVideo", &ProductPackOfferPopup::ShowRewardVideo);
}

void ProductPackOfferPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_productPackInstanceContainer, _adsManager);
}

void ProductPackOfferPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    if (_productPack)
        Offer(*_productPackInstanceContainer->GetInstance(_productPack));
    ShowVideoButton(IsVideoAvailable());
}

bool ProductPackOfferPopup::IsVideoAvailable() const
{
    return _rewardedProductPack && _adsManager->IsRewardedAvailable(_rewardedPlacementName);
}

void ProductPackOfferPopup::ShowVideoButton(bool isShown) const
{
    if (_rewardedVideoButton)
        _rewardedVideoButton->GetObject().SetActive(isShown);
}

void ProductPackOfferPopup::OnShown()
{
    Popup::OnShown();
    if (_rewardedVideoButton && _rewardedVideoButton->IsActiveAndEnabled())
        _rewardedVideoButton->Show();
}

void ProductPackOfferPopup::Offer(Core::ProductPackInstance& pack)
{
    // Drops the handlers on the previous pack first. A derived popup may call Offer again after
    // the base has, and the old pack must not decide for the new one, nor the same pack be heard
    // twice.
    EndOffer();
    _pack = pack;
    if (const auto hub = GetObject().Get<Core::PresenterHub>())
        hub->Initialize(pack.GetProductPack());
    _pack->Purchased.Add(this, &ProductPackOfferPopup::Decide);
    _pack->Given.Add(this, &ProductPackOfferPopup::OnGiven);
    // A pack without a price leaves the label's text untouched.
    if (const auto* price = _pack->GetPrice(); price && _priceText)
        _priceText->SetText(Engine::FormatText(_priceFormat, price->GetCount()));
    ShowWhetherItCanBePaid();
}

void ProductPackOfferPopup::ShowWhetherItCanBePaid()
{
    if (_buyButton)
        ShowOnButton(*_pack, *_buyButton);
}

void ProductPackOfferPopup::Buy()
{
    if (_isDecided || !_pack)
        return;
    // The fallback offer decides nothing. Its callback merely refreshes the look of the buy
    // button, so the player has to click again to buy.
    if (!_pack->CanBePayed())
        return _pack->GetPrice()->ShowFallbackOffer({ this, &ProductPackOfferPopup::ShowWhetherItCanBePaid });
    // Set before Purchase, so that a hiding set off by the purchase already waits. If the pack
    // can't be received, there is no flight to wait for.
    _isPresenting = _pack->CanBeReceived();
    _pack->Purchase();
}

void ProductPackOfferPopup::OnPurchaseComplete(std::string)
{
    Decide();
    // Has to precede GiveForFree: if Given is raised within that call, PresentAndHide may clear
    // the flag before it returns. Set afterwards, the flag would stay true and the popup would
    // never finish hiding.
    _isPresenting = true;
    _pack->GiveForFree();
}

void ProductPackOfferPopup::ShowRewardVideo()
{
    LockInput();
    _adsManager->ShowRewarded(
        _rewardedPlacementName, _rewardedProductPack, { this, &ProductPackOfferPopup::OnVideoEnded });
}

void ProductPackOfferPopup::OnVideoEnded(bool isViewed)
{
    // Input was locked when the video was requested, so it is released for both outcomes, before
    // the early return.
    UnlockInput();
    if (!isViewed)
        return;
    // OnGiven listens to the offered pack, so the rewarded pack must become that one before it is
    // given.
    Offer(*_productPackInstanceContainer->GetInstance(_rewardedProductPack));
    _pack->GiveForFree();
}

void ProductPackOfferPopup::OnGiven()
{
    Decide();
    Start(PresentAndHide());
}

Engine::Routine ProductPackOfferPopup::PresentAndHide()
{
    if (_rewardsFlight) {
        // The lock belongs to this block: it lasts through the awaited flight and ends before the
        // counts are shown and the popup hides.
        const auto lock = _inputLockSystem->LockTargets();
        if (const auto* price = _pack->GetPrice())
            price->GetItemInstance().ShowCount();
        co_await _rewardsFlight->Fly(GetObject());
    }
    _pack->ShowCounts();
    _isPresenting = false;
    Hide();
}

/// An offer that ends because it was bought wants to close the popup at once.
Engine::Routine ProductPackOfferPopup::OnHidingRoutine()
{
    // PresentAndHide clears the flag after the flight. A popup closed without a purchase has it
    // false and doesn't wait for one.
    co_await Engine::Until([this] { return !_isPresenting; });
    co_await Popup::OnHidingRoutine();
}

void ProductPackOfferPopup::OnHidden()
{
    // The handlers go, but _pack stays set: OutOfMovesPopup still reads it after this call to
    // activate what was bought.
    EndOffer();
    Popup::OnHidden();
}

void ProductPackOfferPopup::EndOffer()
{
    if (!_pack)
        return;
    _pack->Purchased.Remove(this, &ProductPackOfferPopup::Decide);
    _pack->Given.Remove(this, &ProductPackOfferPopup::OnGiven);
}

}
