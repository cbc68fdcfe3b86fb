/*
 * Makes an activity for a pack that is active only while the store returns a non-empty price for
 * the product of the pack's button. The provider reads the product id once, from the IAPButton
 * among its children; the activity asks the store anew at each check.
 */
#include "game/ui/bank/StorePackActivityProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "game/services/store/IAPButton.h"

namespace Morvane::Game {

REGISTER_TYPE(StorePackActivityProvider);

namespace {

    class StorePackActivity final : public IBankPackActivity, public Core::IInjectable {
    public:
        explicit StorePackActivity(std::string productId)
            : _productId(std::move(productId))
        {
        }

        int GetPriority() const override { return 0; }
        bool IsActive() const override { return !_store->GetPrice(_productId).empty(); }

    private:
        void InjectDependencies(Core::DependencyContainer& container) override { _store = container.Resolve<IStore>(); }

        const std::string _productId;
        Engine::Ref<IStore> _store;
    };

}

std::shared_ptr<IBankPackActivity> StorePackActivityProvider::ProvideActivity(Core::Instantiator& instantiator) const
{
    // Only the id goes to the constructor; the store comes by injection, which must have run
    // before IsActive is called.
    return instantiator.InstantiateObject<StorePackActivity>(GetObject().GetInChildren<IAPButton>()->GetPurchaseId());
}

}
