#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/ProductPack.h"
#include "engine/Ref.h"
#include "game/services/store/BasePurchaseButton.h"

namespace Morvane::Core {
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

/// Buys a pack for something that the player owns. Who can't pay is offered what he lacks.
class ProductPackBuyButton final : public BasePurchaseButton,
                                   public Core::IPresenter<Core::ProductPack>,
                                   public Core::IInjectable {
public:
    void Initialize(Core::ProductPack& pack) override;
    /// That of the pack.
    std::string GetPurchaseId() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnClicked();
    void ShowWhetherItCanBeBought();

    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
    Engine::Ref<Core::ProductPackInstance> _pack;
};

}
