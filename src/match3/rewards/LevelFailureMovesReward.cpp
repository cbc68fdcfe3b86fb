/*
 * Describes the moves offered after a failed level and creates their reward instance. The count is
 * copied into the instance, so it is fixed from then on.
 */
#include "match3/rewards/LevelFailureMovesReward.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelFailureMovesReward);

void LevelFailureMovesReward::Describe(Engine::TypeBuilder<LevelFailureMovesReward>& type)
{
    // Brings in the base's own description beside the count.
    type.Base<CountedItemReward>().Field("_count", &LevelFailureMovesReward::_count);
}

std::shared_ptr<Core::RewardInstance> LevelFailureMovesReward::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<LevelFailureMovesRewardInstance>(GetItem(), _count);
}

}
