/*
 * Describes the reward assets and turns them into reward instances through the instantiator, which
 * is how those get their dependencies.
 */
#include "core/state/items/CountedItemRewards.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CountedItemFixedReward);
REGISTER_TYPE(CountedItemMaxReward);

void CountedItemReward::Describe(Engine::TypeBuilder<CountedItemReward>& type)
{
    type.Field("_item", &CountedItemReward::_item);
}

void CountedItemFixedReward::Describe(Engine::TypeBuilder<CountedItemFixedReward>& type)
{
    // The base description brings in the item field.
    type.Base<CountedItemReward>().Field("_count", &CountedItemFixedReward::_count);
}

std::shared_ptr<RewardInstance> CountedItemFixedReward::CreateInstance(Instantiator& instantiator)
{
    return instantiator.InstantiateObject<CountedItemFixedRewardInstance>(GetItem(), _count);
}

std::shared_ptr<RewardInstance> CountedItemMaxReward::CreateInstance(Instantiator& instantiator)
{
    // No amount is passed: the instance works it out from the current count each time it is asked.
    return instantiator.InstantiateObject<CountedItemMaxRewardInstance>(GetItem());
}

}
