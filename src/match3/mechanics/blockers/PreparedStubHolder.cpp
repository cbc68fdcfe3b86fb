/*
 * Counts hits in two steps: an impact is noted when it is scheduled on a cell, and only the
 * arrival of a noted one calls OnHit.
 */
#include "match3/mechanics/blockers/PreparedStubHolder.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

namespace Morvane::Match3 {

void PreparedStubHolder::OnImpactScheduled(CellComponent& cell, Impact& impact)
{
    if (!IsConsumption(impact) && _preparedImpacts.CanAdd(cell, impact) && CanPrepare(cell, impact))
        _preparedImpacts.Add(cell, impact);
}

void PreparedStubHolder::OnStubImpacted(SingleStubChip& stub, const ImpactTypeRef& type, Core::Hold&)
{
    // Take is asked first, so an arrival is matched with its note even when no health is left.
    if (_preparedImpacts.Take(*stub.GetChip().GetCell()) && GetHealth() > 0)
        OnHit(stub, type);
}

std::shared_ptr<Impact> PreparedStubHolder::ScheduleConsumption(const SingleStubChip& stub) const
{
    auto consumption = BaseStubHolder::ScheduleConsumption(stub);
    consumption->Begin();
    return consumption;
}

void PreparedStubHolder::ShowHit()
{
    // Nothing is done when the last listener lets go.
    auto shown = Core::Defer([] { });
    Impacted.Raise(shown);
    shown.Release();
}

}
