/*
 * Turns the count of consumed chips into a bonus amount; the counting itself is inherited from
 * ChipGoalInstance.
 */
#pragma once

#include "match3/levels/requirements/ChipGoalInstance.h"
#include "match3/levels/requirements/IBonusCounter.h"

namespace Morvane::Match3 {

/// Never reached: there can always be one more.
class BonusItemConsumptionGoalInstance final : public ChipGoalInstance, public IBonusRewardAmountProvider {
public:
    using ChipGoalInstance::ChipGoalInstance;

    // One chip adds one: a counter of 7 gives an amount of 7.
    int GetAmount() const override { return GetCounter(); }
    int GetRequiredCount() const override { return 0; }
    bool IsReached() const override { return false; }
    bool IsReaching() const override { return false; }
};

}
