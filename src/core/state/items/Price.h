#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/instances/IInstanceFactory.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/FallbackOfferController.h"
#include "core/state/items/ICountedItemQuantity.h"

namespace Morvane::Core {

class PriceInstance;

/// So many of one item, to be paid for something.
class Price final : public BaseScriptableObject, public IInstanceFactory<PriceInstance>, public ICountedItemQuantity {
public:
    static void Describe(Engine::TypeBuilder<Price>& type);

    int GetCount() const override { return _count; }
    const Engine::AssetRef<CountedItem>& GetItem() const override { return _item; }
    const Engine::AssetRef<FallbackOfferController>& GetFallbackOfferController() const
    {
        return _fallbackOfferController;
    }

    /// A new one for each caller; PriceInstanceContainer keeps one for everybody.
    std::shared_ptr<PriceInstance> CreateInstance(Instantiator& instantiator) override;

private:
    Engine::AssetRef<CountedItem> _item;
    int _count = 1;
    Engine::AssetRef<FallbackOfferController> _fallbackOfferController;
};

}
