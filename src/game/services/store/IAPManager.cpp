/*
 * Takes a purchase from the request to the goods. A routine shows the purchasing screen, asks the
 * store and polls _purchasingStatus, which the store's events move from InProgress to Success or
 * Fail. After the result's popup it calls the handler of whoever asked, or gives the pack itself
 * if the handler for success is no longer alive. A paid product stands in the saved _owed list
 * until it is settled, so what an earlier run left there is given after loading.
 */
#include "game/services/store/IAPManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Guarded.h"
#include "core/app/general/Token.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPack.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/saves/SaveManager.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "game/services/store/PurchaseFailedPopup.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(IAPManager);

void IAPManager::Describe(Engine::TypeBuilder<IAPManager>& type)
{
    type.Field("_purchasingScreen", &IAPManager::_purchasingScreen)
        .Field("_successPurchasePopup", &IAPManager::_successPurchasePopup)
        .Field("_failPurchasePopup", &IAPManager::_failPurchasePopup)
        .Field("_longestPurchase", &IAPManager::_longestPurchase)
        .Field("_products", &IAPManager::_products);
}

void IAPManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_store, _popupSystem, _saveGroup, _saveManager, _productPackInstanceContainer);
}

void IAPManager::Init()
{
    _saveGroup->RegisterSynchronizable("IAPManager", *this);
    _saveGroup->Loaded.Add(this, &IAPManager::GiveOwed);
    _store->Opened.Add(this, &IAPManager::OnOpened);
    _store->OpeningFailed.Add(this, &IAPManager::OnOpeningFailed);
    _store->Purchased.Add(this, &IAPManager::OnPurchased);
    _store->PurchaseFailed.Add(this, &IAPManager::OnPurchaseFailed);
}

// The status isn't saved: a purchase cut off by the end of the game is not resumed, and a payment
// that the store reports later is given like one nobody asked for.
void IAPManager::Sync(Core::State& state) { state.Sync("Owed", _owed); }

void IAPManager::OnOpened() { Engine::Log::Information("[Snugglor] [IAP] Initialization success!", this); }

void IAPManager::OnOpeningFailed(const std::string& reason)
{
    Engine::Log::Error("[Snugglor] [IAP] Initialization failed!. Reason: " + reason, this);
}

void IAPManager::Purchase(std::string productId, Success onSuccess, Failure onFailure)
{
    // Also refuses while the last result's popup is still open. The answer comes at once and
    // without a popup, and the running purchase keeps its _productId.
    if (_purchasingStatus != PurchasingStatus::None)
        return onFailure(productId, StoreFailureReason::ExistingPurchasePending);
    _purchasingStatus = PurchasingStatus::InProgress;
    _productId = std::move(productId);
    Start(PurchaseRoutine(std::move(onSuccess), std::move(onFailure)));
}

Engine::Routine IAPManager::PurchaseRoutine(Success onSuccess, Failure onFailure)
{
    // Sets the status back when the routine ends, which frees the manager for the next purchase.
    // Until then _productId and _lastFailReason stay those of this purchase.
    const Core::Token running([this] { _purchasingStatus = PurchasingStatus::None; });
    _purchasingScreen->GetObject().SetActive(true);
    co_await _purchasingScreen->PlayToEnd(Core::SimpleAnimationType::Show);
    co_await AskStore();
    co_await _purchasingScreen->PlayToEnd(Core::SimpleAnimationType::Hide);
    _purchasingScreen->GetObject().SetActive(false);

    if (_purchasingStatus == PurchasingStatus::Fail) {
        const auto args = std::make_shared<PurchaseFailedPopup::Args>();
        args->Reason = _lastFailReason;
        co_await _popupSystem->ShowPopupWaitUntilHidden(_failPurchasePopup, args);
        Core::Guarded(this, [&] { onFailure(_productId, _lastFailReason); });
    } else {
        co_await _popupSystem->ShowPopupWaitUntilHidden(_successPurchasePopup);
        // Asked only after the popup, because the receiver may have vanished while it was open.
        if (onSuccess.IsAlive()) {
            Core::Guarded(this, [&] { onSuccess(_productId); });
            Settle(_productId);
        } else {
            Give(_productId);
        }
    }
}

/// What it says after the longest time still counts, but nobody waits for it.
Engine::Routine IAPManager::AskStore()
{
    // The status is InProgress already, so even an answer given within this call is counted.
    _store->Purchase(_productId);
    const auto latest = Engine::Clock::GetUtcNow() + _longestPurchase;
    co_await Engine::Until(
        [&] { return _purchasingStatus != PurchasingStatus::InProgress || Engine::Clock::GetUtcNow() >= latest; });
    // With the default of 10 minutes, a purchase asked for at 12:00 fails at 12:10 as Unknown. If
    // the store reports the payment at 12:12, OnPurchased finds nothing in progress and gives the
    // product directly.
    if (_purchasingStatus == PurchasingStatus::InProgress)
        OnPurchaseFailed(_productId, StoreFailureReason::Unknown);
}

bool IAPManager::IsInProgress(const std::string& productId) const
{
    return _purchasingStatus == PurchasingStatus::InProgress && productId == _productId;
}

void IAPManager::OnPurchased(const std::string& productId)
{
    // Written down and saved before anything is given, so that the debt outlasts a game that ends
    // in between.
    _owed.push_back(productId);
    Save();
    if (IsInProgress(productId)) {
        // The routine sees this at its next poll and sees to the giving after the popup.
        _purchasingStatus = PurchasingStatus::Success;
        return;
    }
    Give(productId);
}

void IAPManager::OnPurchaseFailed(const std::string& productId, StoreFailureReason reason)
{
    // A failure for another product, or one after the deadline, must not touch the present result.
    if (!IsInProgress(productId))
        return;
    _lastFailReason = reason;
    _purchasingStatus = PurchasingStatus::Fail;
}

void IAPManager::GiveOwed()
{
    // Only the first load pays the debts.
    _saveGroup->Loaded.Remove(this, &IAPManager::GiveOwed);
    // Goes through a copy, since Give takes entries out of _owed.
    for (const auto& productId : std::vector(_owed))
        Give(productId);
}

void IAPManager::Give(const std::string& productId)
{
    const auto* product = _products.Find(productId);
    // Settle isn't reached, so the product stays owed.
    if (!product)
        return Engine::Log::Error("Nobody knows what the product " + productId + " brings", this);
    const auto pack = _productPackInstanceContainer->GetInstance(*product);
    pack->GiveForFree();
    pack->ShowCounts();
    Settle(productId);
}

void IAPManager::Settle(const std::string& productId)
{
    // Takes out one entry, so a product paid for twice stays owed once. The id must be in the
    // list.
    _owed.erase(std::ranges::find(_owed, productId));
    Save();
}

void IAPManager::Save()
{
    Core::Guarded(this, [this] { _saveManager->Save(); });
}

}
