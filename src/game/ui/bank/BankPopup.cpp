/*
 * Turns a content and a layout config into packs on the screen and hands over what is bought
 * there. Configure builds a new configurator from both configs and gives it to the presenters; the
 * configurator's ShowPacks then has the views made, and PacksUpdated leads to ListenToButtons. A
 * completed purchase comes back as an id, is given at once and then presented by a routine that
 * ends by showing the packs anew. Initialize has to run before the other steps, because it creates
 * the first configurator.
 */
#include "game/ui/bank/BankPopup.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPack.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/ui/ScrollView.h"
#include "game/services/store/BasePurchaseButton.h"
#include "game/ui/items/PurchasedRewardsFlight.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Game {

REGISTER_TYPE(BankPopup);

void BankPopup::Describe(Engine::TypeBuilder<BankPopup>& type)
{
    type.Base<Popup>()
        .Field("_defaultContentConfig", &BankPopup::_defaultContentConfig)
        .Field("_defaultLayoutConfig", &BankPopup::_defaultLayoutConfig)
        .Field("_scroll", &BankPopup::_scroll)
        .Field("_scrollSpeedOnPurchase", &BankPopup::_scrollSpeedOnPurchase)
        .Field("_beforeHideDelay", &BankPopup::_beforeHideDelay)
        .Field("_rewardsFlight", &BankPopup::_rewardsFlight)
        .Field("_moreButton", &BankPopup::_moreButton)
        .Field("_fakePlayButton", &BankPopup::_fakePlayButton)
        .Field("_activeParamName", &BankPopup::_activeParamName)
        .Field("_shownStateName", &BankPopup::_shownStateName)
        .Field("_hiddenStateName", &BankPopup::_hiddenStateName)
        .Operation("StartResetPack", &BankPopup::StartResetPack);
}

void BankPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_productPackInstanceContainer);
}

void BankPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    // Arguments of another type give null here, and then both defaults apply.
    const auto args = std::dynamic_pointer_cast<Args>(popupArgs);
    Configure(args && args->Content ? args->Content : _defaultContentConfig,
        args && args->Layout ? args->Layout : _defaultLayoutConfig);
}

void BankPopup::OnShowing()
{
    Popup::OnShowing();
    // Initialize has only prepared the configurator. The request for views is made here.
    _configurator->ShowPacks();
}

void BankPopup::ShowPacks(Content content, Layout layout)
{
    Configure(content ? content : _currentContentConfig, layout ? layout : _currentLayoutConfig);
    _configurator->ShowPacks();
}

void BankPopup::StartResetPack()
{
    // While one reset is waiting, further calls do nothing, so several requests end in a single
    // rebuild.
    if (std::exchange(_isResetting, true))
        return;
    ExecuteAfterStabilization({ *this, [this] {
                                   // Cleared before the packs are shown, so that a call from then
                                   // on can schedule the next reset.
                                   _isResetting = false;
                                   ShowPacks({}, {});
                               } });
}

void BankPopup::Configure(Content content, Layout layout)
{
    _currentContentConfig = std::move(content);
    _currentLayoutConfig = std::move(layout);
    const auto previous = std::exchange(_configurator,
        _instantiator->InstantiateObject<BankPacksConfigurator>(_currentContentConfig, _currentLayoutConfig));
    // The event belongs to the configurator, so each new one needs its own subscription, made
    // before it creates any packs.
    _configurator->PacksUpdated.Add(this, &BankPopup::ListenToButtons);
    GetObject().Get<Core::PresenterHub>()->Initialize(*_configurator);
    // Disposed only after the presenters have received the new configurator, as until then they
    // still refer to the old one. On the first call there is no previous one.
    _instantiator->DisposeObject(previous.get());
}

void BankPopup::ListenToButtons()
{
    for (const auto& [pack, view] : _configurator->GetPacks())
        if (const auto button = view->GetInChildren<BasePurchaseButton>()) {
            // A view that is kept brings its button along with the handler already attached.
            // Without the removal one purchase would be handled twice.
            button->PurchaseCompleted.Remove(this, &BankPopup::OnPurchaseComplete);
            button->PurchaseCompleted.Add(this, &BankPopup::OnPurchaseComplete);
        }
}

void BankPopup::OnPurchaseComplete(const std::string& id)
{
    for (const auto& [pack, view] : _configurator->GetPacks()) {
        const auto button = view->GetInChildren<BasePurchaseButton>();
        if (!button || button->GetPurchaseId() != id)
            continue;
        // Give stands first on purpose of order: a purchase that completes during a running
        // presentation is still given, and only its animation is left out.
        if (Give(*_productPackInstanceContainer->GetInstance(pack)) && !_purchase.IsRunning())
            _purchase = Start(PresentPurchase(pack, view));
        return;
    }
}

/// A pack without a price has been paid in the store.
bool BankPopup::Give(Core::ProductPackInstance& pack) const
{
    const auto* price = pack.GetPrice();
    if (!price) {
        pack.GiveForFree();
        return true;
    }
    // Both tests come before Purchase, so a refusal takes nothing from the player and gives
    // nothing.
    if (!pack.CanBePayed() || !pack.CanBeReceived())
        return false;
    pack.Purchase();
    // The shown count is lowered separately from the purchase itself: a price of 100 adds -100 to
    // it.
    price->GetItemInstance().AddToShownCount(-price->GetCount());
    return true;
}

Engine::Routine BankPopup::PresentPurchase(BankPacksConfigurator::Pack pack, Engine::Ref<Engine::SceneObject> view)
{
    // Lives in the routine's frame and so spans every wait below, up to the end of the routine.
    const auto lock = _inputLockSystem->LockTargets();
    // The pack has a view, and views are made only for packs with an entry in the layout, so
    // FindItem finds one in the layout they were made from.
    co_await ScrollInto(_currentLayoutConfig->FindItem(*pack)->ScrollRatio);
    // Started without waiting, so that the packs can make way for the button while the rewards are
    // already flying.
    const auto flight = Start(_rewardsFlight->Fly(view));
    if (!_rewardsFlight->HasPlaceForAll(*view)) {
        co_await Engine::Seconds(_beforeHideDelay);
        _moreButton->SetActive(false); // until the packs are shown again
        _configurator->HidePacks();
        _fakePlayButton->SetBool(_activeParamName, true);
        co_await Engine::Reached(_fakePlayButton, _shownStateName);
    }
    // The button must stay until the flight is over, since rewards may be heading for it.
    co_await Engine::Finished(flight);
    _fakePlayButton->SetBool(_activeParamName, false);
    co_await Engine::Reached(_fakePlayButton, _hiddenStateName);
    // Empty arguments keep both configs, but the choice is made afresh, so a pack whose activity
    // has ended drops out.
    ShowPacks({}, {});
}

Engine::Routine BankPopup::ScrollInto(Engine::Vector2 range)
{
    const float from = _scroll->GetVerticalPosition();
    const float to = std::clamp(from, range.X, range.Y);
    // Exact comparison works, because clamp returns the position itself when it is within the
    // range. With a range of 0.2 to 0.6, a position of 0.5 stays and one of 0.9 moves to 0.6.
    if (from == to)
        co_return;
    // Distance divided by speed gives the duration: from 0.9 to 0.6 at a speed of 0.1 takes 3
    // seconds.
    co_await Engine::Finished(
        Engine::Tweens::Change<float>(*this, from, to, std::abs(to - from) / _scrollSpeedOnPurchase,
            { *_scroll, [scroll = _scroll](float position) { scroll->SetVerticalPosition(position); } }));
}

}
