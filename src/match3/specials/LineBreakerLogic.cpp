/*
 * Turns one direction on the board into an ImpactWave whose delays grow evenly with distance.
 * ScheduleImpact gathers the cells along the ray, PerformImpacts sets them off, and the wave's
 * callbacks are passed on as events for views and haptics.
 */
#include "match3/specials/LineBreakerLogic.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/LineBreakingSettings.h"

namespace Morvane::Match3 {

LineBreakerLogic::LineBreakerLogic(Engine::AssetRef<LineBreakingSettings> settings)
    : _settings(std::move(settings))
{
}

void LineBreakerLogic::ScheduleImpact(Engine::Vector2Int center, BreakingDirection direction, const ImpactTypeRef& type)
{
    _direction = direction;
    std::vector<PlannedCell> cells;
    GetGrid().ProcessRay(center, GetStep(direction), [&](const Engine::Ref<CellComponent>& cell, float distance) {
        // A gap in the board does not end the ray. The cell whose chip stops it is added before
        // the test, so it is still hit.
        if (cell && cell->IsInCurrentActiveRect())
            cells.push_back({ cell, distance });
        return !cell || !StopsRay(*cell);
    });
    Schedule(cells, _settings->ImpactValue, type);
}

void LineBreakerLogic::PerformImpacts()
{
    const float seconds = _settings->PerCellFlightDuration;
    // Raised before Perform, because an empty ray completes inside that call and OnPerformed would
    // otherwise come first.
    OnPerforming.Raise(*this, seconds);
    // At 0.12 seconds for each cell, a chip three cells away is hit after 0.36 seconds.
    Perform([seconds](float distance) { return seconds * distance; }, _settings->LineBreakerCellProcessType,
        _settings->AdditionalCellLockDuration);
}

void LineBreakerLogic::OnHit(CellComponent& cell)
{
    if (StopsRay(cell))
        OnExplode.Raise(*this);
    OnChipImpacted.Raise(*this);
}

bool LineBreakerLogic::StopsRay(const CellComponent& cell) const
{
    // Without a stopping tag in the settings, no chip ends the ray.
    return _settings->StoppingTag && !cell.IsEmpty() && cell.GetChip()->GetTags().Has(*_settings->StoppingTag);
}

}
