#pragma once

#include "match3/levels/requirements/ChipRequirementInstance.h"

namespace Morvane::Match3 {

/// A goal that counts chips of its kind when they are consumed. GoalChipImpactController tells it of them.
class ChipGoalInstance : public ChipRequirementInstance {
public:
    using ChipRequirementInstance::ChipRequirementInstance;

    /// Whether the chip counts when it is consumed now.
    virtual bool IsCounted(const ChipComponent& chip) const { return IsRequirementChip(chip); }
    /// Ends with the hold.
    virtual Core::Hold CountConsumedChip() { return StartCounterChange(GetCounter() + 1); }
    /// Whether the chip flies to the goal on the screen.
    virtual bool IsFlightNeeded() const { return true; }
};

}
