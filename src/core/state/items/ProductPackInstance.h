#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/items/ProductPack.h"
#include "engine/Event.h"

#include <list>
#include <memory>
#include <vector>

namespace Morvane::Core {

class PriceInstance;
class RewardInstance;
class RewardInstanceContainer;
class SaveManager;

/// Sells or gives a pack. Whoever presents a reward may hold up the giving, but not beyond the next save or the end of
/// the scene.
class ProductPackInstance final : public Engine::Object, public IInjectable, public IInitable, public IDisposable {
public:
    explicit ProductPackInstance(ProductPack& productPack)
        : _productPack(productPack)
    {
    }

    ProductPack& GetProductPack() const { return *_productPack; }
    const std::vector<Engine::Ref<RewardInstance>>& GetRewards() const { return _rewards; }
    /// The pack's own; none for a free one.
    PriceInstance* GetPrice() const { return _price.get(); }

    bool CanBePayed() const;
    /// The player has room for all of it.
    bool CanBeReceived() const;
    /// Nothing is paid for rewards that the player has no room for: the payment fails then.
    void Purchase();
    void GiveForFree() { StartGiving(); }
    /// The counters tell at once what the player has now of the price and of the rewards; for whoever presents nothing.
    void ShowCounts() const;

    /// All rewards have been received.
    Engine::Event<ProductPackInstance&> Given;
    /// It has been paid; the rewards may still be on their way.
    Engine::Event<ProductPackInstance&> Purchased;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void OnPayed();
    void StartGiving();
    void Give();
    void CompleteGivings();

    const Engine::Ref<ProductPack> _productPack;
    std::vector<Engine::Ref<RewardInstance>> _rewards;
    std::shared_ptr<PriceInstance> _price;

    Engine::Ref<RewardInstanceContainer> _rewardInstanceContainer;
    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<SaveManager> _saveManager;
    std::list<DeferredInvocation> _givings;
};

}
