#pragma once

#include "core/util/CheatPanelCategory.h"
#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// So many moves and no more.
class MovesLimitationBase : public CountedRequirement {
public:
    static void Describe(Engine::TypeBuilder<MovesLimitationBase>& type);

    MovesLimitationBase() { _requiredCount = 10; }

    /// So many moves left make one reward at the end.
    int GetRewardBonusPrice() const { return _rewardBonusPrice; }
    const Engine::AssetRef<Core::CheatPanelCategory>& GetCheatPanelCategory() const { return _category; }

private:
    int _rewardBonusPrice = 1;
    Engine::AssetRef<Core::CheatPanelCategory> _category;
};

}
