#pragma once

#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/CountedItemRewards.h"
#include "match3/specials/boosters/ChipBooster.h"

namespace Morvane::Match3 {

/// One chip booster, for a player who has run out of moves.
class LevelFailureBoosterReward final : public Core::CountedItemReward {
public:
    std::shared_ptr<Core::RewardInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

class LevelFailureBoosterRewardInstance final : public Core::CountedItemRewardInstance {
public:
    using CountedItemRewardInstance::CountedItemRewardInstance;

    int GetCount() const override { return 1; }
    /// None when the item is something else.
    Engine::AssetRef<ChipBooster> GetBooster() const
    {
        return std::dynamic_pointer_cast<ChipBooster>(GetItem().GetShared());
    }
};

}
