#pragma once

#include "core/state/ISynchronizer.h"
#include "core/state/items/ICountedItemQuantity.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Core {

class CountedItemInstance;
class CountedItemInstanceContainer;

/// Adds to a counted item; an amount that does not fit is not cut down but lost.
class CountedItemRewardInstance : public RewardInstance, public ICountedItemQuantity {
public:
    CountedItemRewardInstance() = default;
    explicit CountedItemRewardInstance(Engine::AssetRef<CountedItem> item)
        : _item(std::move(item))
    {
    }

    const Engine::AssetRef<CountedItem>& GetItem() const override { return _item; }
    void SetItem(Engine::AssetRef<CountedItem> item);
    /// Looked up when it is needed: a reward that was read from a save gets its item after its `Init`.
    CountedItemInstance& GetItemInstance() const;
    /// The item's counter rises by what the reward has brought; other rewards may still be on their way there.
    virtual void ShowReceived() const;

    bool CanBeReceived() override;
    Engine::AssetRef<TransformLookupId> GetTransformId() const override;
    bool IsEqualTo(const RewardInstance& other) const override;

protected:
    void Sync(State& state) override;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnReceive() override;

    Engine::AssetRef<CountedItem> _item;

    Engine::Ref<ISynchronizer<Engine::AssetRef<CountedItem>>> _itemSynchronizer;
    Engine::Ref<CountedItemInstanceContainer> _countedItemInstanceContainer;
    mutable Engine::Ref<CountedItemInstance> _itemInstance;
};

/// Rewards made by code come from the instantiator too: `InstantiateObject<CountedItemFixedRewardInstance>(item, 3)`.
class CountedItemFixedRewardInstance final : public CountedItemRewardInstance {
public:
    CountedItemFixedRewardInstance() = default;
    CountedItemFixedRewardInstance(Engine::AssetRef<CountedItem> item, int count)
        : CountedItemRewardInstance(std::move(item))
        , _count(count)
    {
    }

    int GetCount() const override { return _count; }
    /// Only to be shown or compared: it has no dependencies.
    std::shared_ptr<RewardInstance> Clone() override;
    void Append(const RewardInstance& other) override;

private:
    void Sync(State& state) override;

    int _count = 0;
};

class CountedItemMaxRewardInstance final : public CountedItemRewardInstance {
public:
    using CountedItemRewardInstance::CountedItemRewardInstance;

    /// What is lacking now.
    int GetCount() const override;
    void ShowReceived() const override;
    /// Not when nothing is lacking: it would be paid for in vain.
    bool CanBeReceived() override { return GetCount() > 0; }
};

}
