/*
 * Joins a button in the scene with the purchase manager and the store. The store supplies the
 * price and the word that it is open, the manager carries out the purchase and answers through
 * OnSuccess or OnFailure.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/content/WiredEvent.h"
#include "game/services/store/BasePurchaseButton.h"
#include "game/services/store/IStore.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

class IAPManager;

/// Sells a product of the store, for the price that the store names.
class IAPButton final : public BasePurchaseButton, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<IAPButton>& type);

    std::string GetPurchaseId() const override { return _productId; }
    /// The store is open, and knows its prices.
    void OnIapInitialized();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;

    void UpdateText();
    void OnClicked();
    void OnSuccess(const std::string& productId);
    void OnFailure(const std::string& productId, StoreFailureReason reason);
    void SetInteractable(bool isInteractable) const;

    std::string _productId;
    // May be unset; the button then sells without showing a price.
    Engine::Ref<Engine::TextLabel> _priceText;
    // Raised after PurchaseCompleted, with the same id.
    Engine::WiredEvent<std::string> _onPurchaseComplete;
    Engine::WiredEvent<std::string> _onPurchaseFailed;

    Engine::Ref<IAPManager> _iapManager;
    // Asked for prices only; purchases go through _iapManager, which allows one at a time.
    Engine::Ref<IStore> _store;
};

}
