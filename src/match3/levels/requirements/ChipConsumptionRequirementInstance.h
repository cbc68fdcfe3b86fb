/*
 * Collecting goals use the counting of ChipGoalInstance as it is, one up for each consumed chip.
 */
#pragma once

#include "match3/levels/requirements/ChipGoalInstance.h"

namespace Morvane::Match3 {

class ChipConsumptionRequirementInstance : public ChipGoalInstance {
public:
    using ChipGoalInstance::ChipGoalInstance;
};

class ChipConsumptionGoalWithoutFlyInstance final : public ChipConsumptionRequirementInstance {
public:
    using ChipConsumptionRequirementInstance::ChipConsumptionRequirementInstance;

    /* Changes the way to the counter, not whether a chip counts. */
    bool IsFlightNeeded() const override { return false; }
};

}
