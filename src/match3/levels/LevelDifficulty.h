#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/CountedItemRewards.h"

namespace Morvane::Match3 {

/// What a won level pays.
class LevelDifficulty final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<LevelDifficulty>& type);

    const Engine::AssetRef<Core::CountedItemFixedReward>& GetReward() const { return _reward; }
    const Engine::AssetRef<Core::CountedItem>& GetBonusRewardItem() const { return _bonusRewardItem; }
    /// Paid on top; what is left of the moves adds to it.
    int GetBonusRewardBaseAmount() const { return _bonusRewardBaseAmount; }

private:
    Engine::AssetRef<Core::CountedItemFixedReward> _reward;
    Engine::AssetRef<Core::CountedItem> _bonusRewardItem;
    int _bonusRewardBaseAmount = 0;
};

}
