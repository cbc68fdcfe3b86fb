/*
 * Reward settings as assets: each names an item and creates the instance that does the giving. A
 * fixed reward hands over its configured count, while the other leaves the amount to its instance.
 */
#pragma once

#include "core/state/items/CountedItem.h"
#include "core/state/items/Reward.h"

namespace Morvane::Core {

/// Adds to a counted item.
class CountedItemReward : public Reward {
public:
    static void Describe(Engine::TypeBuilder<CountedItemReward>& type);

    const Engine::AssetRef<CountedItem>& GetItem() const { return _item; }

private:
    Engine::AssetRef<CountedItem> _item;
};

/// Always the same amount.
class CountedItemFixedReward final : public CountedItemReward {
public:
    static void Describe(Engine::TypeBuilder<CountedItemFixedReward>& type);

    int GetCount() const { return _count; }
    std::shared_ptr<RewardInstance> CreateInstance(Instantiator& instantiator) override;

private:
    // One unless the asset says otherwise.
    int _count = 1;
};

/// Whatever the player lacks.
class CountedItemMaxReward final : public CountedItemReward {
public:
    std::shared_ptr<RewardInstance> CreateInstance(Instantiator& instantiator) override;
};

}
