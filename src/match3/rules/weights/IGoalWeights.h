#pragma once

#include "engine/Ref.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipTag;

/// What the open goals of the level want from a move.
class IGoalWeights {
public:
    virtual ~IGoalWeights() = default;

    /// How much all of them together want the cell to be hit; 0 for a cell that none of them needs.
    virtual float GetCellRatio(const CellComponent& cell) const = 0;
    /// What the first goal collects that was open when the level began; none once that one is reached.
    virtual Engine::Ref<ChipTag> GetCollectedTag() const = 0;
};

}
