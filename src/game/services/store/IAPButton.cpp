/*
 * Shows a product's price on a button and passes clicks to the purchase manager. A click locks the
 * button until one of the two answers comes back, and a success then goes first to listeners in
 * code and after them to the wired event.
 */
#include "game/services/store/IAPButton.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Button.h"
#include "game/services/store/IAPManager.h"

namespace Morvane::Game {

REGISTER_TYPE(IAPButton);

void IAPButton::Describe(Engine::TypeBuilder<IAPButton>& type)
{
    type.Field("_productId", &IAPButton::_productId)
        .Field("_priceText", &IAPButton::_priceText)
        .Field("_onPurchaseComplete", &IAPButton::_onPurchaseComplete)
        .Field("_onPurchaseFailed", &IAPButton::_onPurchaseFailed)
        .Operation("OnIapInitialized", &IAPButton::OnIapInitialized);
}

void IAPButton::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_iapManager, _store); }

void IAPButton::OnStart()
{
    GetObject().Get<Engine::Button>()->Clicked.Add(this, &IAPButton::OnClicked);
    if (_productId.empty())
        Engine::Log::Error("IAPButton productId is empty", this);
    if (_store->GetPrice(_productId).empty())
        Engine::Log::Warning("The product catalog has no product with the ID \"" + _productId + "\"", this);
    _store->Opened.Add(this, &IAPButton::OnIapInitialized);
    // The store may have opened before the button began to listen, so the price is also asked for
    // now.
    UpdateText();
}

void IAPButton::OnIapInitialized()
{
    SetInteractable(true);
    UpdateText();
}

void IAPButton::UpdateText()
{
    // The price label is optional.
    if (_priceText)
        _priceText->SetText(_store->GetPrice(_productId));
}

void IAPButton::OnClicked()
{
    // Both answers must unlock the button again, since otherwise only the opening of the store
    // does so.
    SetInteractable(false);
    // While another purchase runs, the manager calls OnFailure within this call, so the button is
    // unlocked before it returns.
    _iapManager->Purchase(_productId, { this, &IAPButton::OnSuccess }, { this, &IAPButton::OnFailure });
}

void IAPButton::OnSuccess(const std::string& productId)
{
    SetInteractable(true);
    OnPurchaseCompleted(productId);
    _onPurchaseComplete.Raise(productId);
}

void IAPButton::OnFailure(const std::string& productId, StoreFailureReason)
{
    SetInteractable(true);
    // Only the product's id is passed on, not the reason.
    _onPurchaseFailed.Raise(productId);
}

void IAPButton::SetInteractable(bool isInteractable) const
{
    GetObject().Get<Engine::Button>()->SetInteractable(isInteractable);
}

}
