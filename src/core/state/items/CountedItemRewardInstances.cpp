/*
 * Rewards that raise the count of an item, by a fixed amount or by what is lacking. The base class
 * finds the item's instance and sends checking and receiving through the virtual GetCount.
 * Receiving changes the owned count, while ShowReceived moves the counter as a separate step.
 */
#include "core/state/items/CountedItemRewardInstances.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

#include <limits>

namespace Morvane::Core {

REGISTER_TYPE(CountedItemFixedRewardInstance);
REGISTER_TYPE(CountedItemMaxRewardInstance);

void CountedItemRewardInstance::InjectDependencies(DependencyContainer& container)
{
    _itemSynchronizer = container.Resolve<ISynchronizer<Engine::AssetRef<CountedItem>>>();
    container.Resolve(_countedItemInstanceContainer);
}

void CountedItemRewardInstance::SetItem(Engine::AssetRef<CountedItem> item)
{
    _item = std::move(item);
    // The cached instance belongs to the former item; without this, GetItemInstance would go on
    // returning it.
    _itemInstance = nullptr;
}

CountedItemInstance& CountedItemRewardInstance::GetItemInstance() const
{
    if (!_itemInstance)
        _itemInstance = _countedItemInstanceContainer->GetInstance(_item);
    return *_itemInstance;
}

void CountedItemRewardInstance::ShowReceived() const { GetItemInstance().AddToShownCount(GetCount()); }

void CountedItemRewardInstance::Sync(State& state)
{
    // A copy is synchronized so that the result goes through SetItem, which drops the cache.
    auto item = _item;
    state.Sync("item", item, *_itemSynchronizer);
    SetItem(item);
}

bool CountedItemRewardInstance::CanBeReceived() { return GetItemInstance().IsReceivingPossible(GetCount()); }

void CountedItemRewardInstance::OnReceive() { GetItemInstance().TryReceive(GetCount()); }

Engine::AssetRef<TransformLookupId> CountedItemRewardInstance::GetTransformId() const
{
    return _item->GetTransformId();
}

bool CountedItemRewardInstance::IsEqualTo(const RewardInstance& other) const
{
    // The type check comes first and makes the cast valid. Counts are not compared: 3 and 5 of one
    // item are equal here.
    return typeid(*this) == typeid(other) && _item == static_cast<const CountedItemRewardInstance&>(other)._item;
}

std::shared_ptr<RewardInstance> CountedItemFixedRewardInstance::Clone()
{
    return std::make_shared<CountedItemFixedRewardInstance>(GetItem(), _count);
}

void CountedItemFixedRewardInstance::Append(const RewardInstance& other)
{
    // The item is not looked at, so the caller must match it first. The sum stops at the largest
    // int.
    if (const auto* fixed = dynamic_cast<const CountedItemFixedRewardInstance*>(&other))
        _count = int(std::min<int64_t>(int64_t(_count) + fixed->_count, std::numeric_limits<int>::max()));
}

void CountedItemFixedRewardInstance::Sync(State& state)
{
    CountedItemRewardInstance::Sync(state);
    state.Sync("count", _count);
}

// With 2 of 5 owned this gives 3, and 0 once they are received.
int CountedItemMaxRewardInstance::GetCount() const { return GetItem()->GetMaxCount() - GetItemInstance().GetCount(); }

// After receiving, GetCount is 0 and the base version would add nothing, so the whole count is
// shown.
void CountedItemMaxRewardInstance::ShowReceived() const { GetItemInstance().ShowCount(); }

}
