#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/instances/IInstanceFactory.h"

#include <vector>

namespace Morvane::Core {

class Price;
class ProductPackInstance;
class Reward;

/// Rewards that are had together, free or for a price. Saves name a pack by its GUID.
class ProductPack final : public BaseScriptableObject, public IInstanceFactory<ProductPackInstance> {
public:
    static void Describe(Engine::TypeBuilder<ProductPack>& type);

    const std::vector<Engine::AssetRef<Reward>>& GetRewards() const { return _rewards; }
    /// None for a free one.
    const Engine::AssetRef<Price>& GetPrice() const { return _price; }

    std::shared_ptr<ProductPackInstance> CreateInstance(Instantiator& instantiator) override;

private:
    std::vector<Engine::AssetRef<Reward>> _rewards;
    Engine::AssetRef<Price> _price;
};

}
