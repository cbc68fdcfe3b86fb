#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/items/Price.h"
#include "engine/Event.h"

namespace Morvane::Core {

class CountedItemInstance;
class CountedItemInstanceContainer;

/// Takes a price from the player.
class PriceInstance final : public Engine::Object, public ICountedItemQuantity, public IInjectable, public IInitable {
public:
    explicit PriceInstance(Price& price)
        : _price(price)
    {
    }

    Price& GetPrice() const { return *_price; }
    int GetCount() const override { return _price->GetCount(); }
    const Engine::AssetRef<CountedItem>& GetItem() const override { return _price->GetItem(); }
    CountedItemInstance& GetItemInstance() const { return *_countedItemInstance; }

    bool CanBePayed() const;
    /// Takes everything or nothing, and raises the event that tells which.
    void Pay();
    /// For what is paid later: until the token goes, nothing else can be bought for this price.
    Token Reserve();
    /// For whoever cannot pay.
    void ShowFallbackOffer(Engine::Handler<> onFinish);

    Engine::Event<> Payed;
    Engine::Event<> PaymentFailed;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

    const Engine::Ref<Price> _price;

    Engine::Ref<CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<CountedItemInstance> _countedItemInstance;
    /// The offer that is shown, or was shown last.
    std::shared_ptr<FallbackOfferControllerInstance> _offer;
};

}
