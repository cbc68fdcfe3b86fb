#pragma once

#include "engine/Ref.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipTag;

/// What the level's goals want from the board, as far as moves and new chips are concerned.
class IGoalDemand {
public:
    virtual ~IGoalDemand() = default;

    /// How much all of them together want the cell to be hit; 0 for a cell that none of them needs.
    virtual float GetCellRatio(const CellComponent& cell) const = 0;
    /// What the first goal collects that was open when the level began; none once that one is reached.
    virtual Engine::Ref<ChipTag> GetCollectedTag() const = 0;
    /// How many chips of exactly this tag all goals ask for together.
    virtual int GetRequiredCount(const ChipTag& tag) const = 0;
};

}
