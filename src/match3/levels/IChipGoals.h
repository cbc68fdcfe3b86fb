#pragma once

namespace Morvane::Match3 {

class ChipComponent;
class ChipTag;

/// The level's goals that count chips.
class IChipGoals {
public:
    virtual ~IChipGoals() = default;

    /// Whether an open goal still counts the chip; one that asks for exactly the excluded tag does not.
    virtual bool IsChipNeeded(const ChipComponent& chip, const ChipTag& excludedTag) const = 0;
};

}
