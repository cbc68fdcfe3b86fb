#pragma once

#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/CountedItemRewards.h"

namespace Morvane::Match3 {

/// More moves for a player who has run out of them.
class LevelFailureMovesReward final : public Core::CountedItemReward {
public:
    static void Describe(Engine::TypeBuilder<LevelFailureMovesReward>& type);

    std::shared_ptr<Core::RewardInstance> CreateInstance(Core::Instantiator& instantiator) override;

private:
    int _count = 5;
};

/// The player doesn't own them: OutOfMovesMatch3RewardProducer brings them into the level.
class LevelFailureMovesRewardInstance final : public Core::CountedItemRewardInstance {
public:
    LevelFailureMovesRewardInstance(Engine::AssetRef<Core::CountedItem> item, int count)
        : CountedItemRewardInstance(std::move(item))
        , _count(count)
    {
    }

    int GetCount() const override { return _count; }

private:
    void OnReceive() override { }

    const int _count;
};

}
