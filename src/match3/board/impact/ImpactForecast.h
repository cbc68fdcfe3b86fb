#pragma once

#include "engine/Ref.h"

#include <span>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ImpactType;

/// An impact that is scheduled, or that somebody only wonders about.
struct PlannedImpact {
    int Value = 0;
    const ImpactType* Type = nullptr;
};

/// What one impact will do to one chip of a cell's stack.
struct ChipImpactInfo {
    Engine::Ref<ChipComponent> Chip;
    const ImpactType* Type = nullptr;
    int ImpactValue = 0; ///< what reaches this chip: negative, or 0
    int Health = 0; ///< left after it
    int ReceivedImpactValue = 0; ///< change of the health: negative, or 0
    int Depth = 0; ///< 0 for the cell's own chip, 1 for the one in it
};

/// Follows the impacts through the cell's stack, in order, without changing anything.
std::vector<ChipImpactInfo> ForecastImpacts(const CellComponent& cell, std::span<const PlannedImpact> impacts);
/// For all that is scheduled on the cell.
std::vector<ChipImpactInfo> ForecastScheduledImpacts(const CellComponent& cell);

}
