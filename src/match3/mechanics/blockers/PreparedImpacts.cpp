/*
 * Keeps track of which impact is on its way to which cell. CanAdd turns down a cell or an impact
 * id that is already listed, and Take strikes out a cell's entry.
 */
#include "match3/mechanics/blockers/PreparedImpacts.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/Impact.h"

#include <algorithm>

namespace Morvane::Match3 {

void PreparedImpacts::ForgetOld()
{
    std::erase_if(_all, [](const Prepared& each) {
        return !each.Impact || each.Impact->GetState() == Impact::ExecutionState::Performed ||
            each.Impact->GetState() == Impact::ExecutionState::Cancelled;
    });
}

bool PreparedImpacts::CanAdd(const CellComponent& cell, const Impact& impact)
{
    // Without this a finished impact would keep its cell taken; it also drops the empty ones,
    // which the check below would read.
    ForgetOld();
    return std::ranges::none_of(
        _all, [&](const Prepared& each) { return each.Cell == &cell || each.Impact->GetId() == impact.GetId(); });
}

bool PreparedImpacts::Contains(const std::function<bool(const Engine::Ref<CellComponent>&)>& isCell) const
{
    // The condition sees only the cell of each entry. Finished impacts still count here until
    // ForgetOld has run.
    return std::ranges::any_of(_all, isCell, &Prepared::Cell);
}

bool PreparedImpacts::Take(const CellComponent& cell)
{
    return std::erase_if(_all, [&](const Prepared& each) { return each.Cell == &cell; }) > 0;
}

}
