/*
 * Creates the reward's instance through the instantiator from the item alone, as the instance
 * itself fixes the count at one.
 */
#include "match3/specials/boosters/LevelFailureBoosterReward.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelFailureBoosterReward);

std::shared_ptr<Core::RewardInstance> LevelFailureBoosterReward::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<LevelFailureBoosterRewardInstance>(GetItem());
}

}
