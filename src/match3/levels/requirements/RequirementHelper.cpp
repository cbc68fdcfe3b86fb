/*
 * Makes targets of the cells that a helper finds, by way of a temporary container of cells.
 */
#include "match3/levels/requirements/RequirementHelper.h"

#include "match3/board/cell/CellComponent.h"

namespace Morvane::Match3 {

void RequirementHelper::FindTargets(const ImpactType* impactType, Targets& targets) const
{
    // The search gets the size and the rule on duplicates of the caller's container.
    Cells cells(targets.GetSize(), targets.ContainsUniqueItems() ? Cells::Items::Unique : Cells::Items::Any);
    FindCellsToImpact(impactType, cells);
    for (const auto& cell : cells)
        if (!targets.TryAdd(CreateTargetCellInfo(*cell)))
            return;
}

}
