#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/ProductPack.h"

namespace Morvane::Core {
class Popup;
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

/// Buys the pack that its popup offers, and closes the popup. Who can't pay is offered what he lacks.
class PurchaseProductPackAction final : public Core::BaseBehaviour,
                                        public Core::IPresenter<Core::ProductPack>,
                                        public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PurchaseProductPackAction>& type);

    void Initialize(Core::ProductPack& pack) override;
    void BuyAction();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    /// The button is pale while nothing would come of a click.
    void ShowWhetherItCanBePaid();

    Engine::Ref<Core::ProductPackInstance> _pack;
    Engine::Ref<Core::Popup> _popup;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
};

}
