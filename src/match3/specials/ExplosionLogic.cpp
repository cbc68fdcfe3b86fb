/*
 * Plans which cells an explosion hits, and delays each hit by its distance. A scheduling call
 * collects the cells with their distances and stores the radius; PerformImpacts then turns each
 * distance into a delay over that same radius. So scheduling comes first, and the latest call sets
 * the radius that counts.
 */
#include "match3/specials/ExplosionLogic.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/ExplosiveSettings.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Match3 {

ExplosionLogic::ExplosionLogic(Engine::AssetRef<ExplosiveSettings> settings)
    : _settings(std::move(settings))
{
}

void ExplosionLogic::ScheduleSquareImpact(Engine::Vector2Int epicenter, int offset, const ImpactTypeRef& type)
{
    // A square's corners are farther off than its sides: offset 2 gives 4, which covers a corner
    // at 2.83.
    _radius = 2 * std::abs(float(offset));
    std::vector<PlannedCell> cells;
    GetGrid().ProcessCellsInSquare(epicenter, offset, GridArea::CurrentZone,
        [&](CellComponent& cell, float distance) { cells.push_back({ cell, distance }); });
    Schedule(cells, _settings->GetImpactValue(), type);
}

void ExplosionLogic::ScheduleRadiusImpact(Engine::Vector2Int epicenter, float radius, const ImpactTypeRef& type)
{
    if (radius < 0)
        throw Engine::ArgumentError("Negative value", "radius");
    _radius = radius;
    std::vector<PlannedCell> cells;
    GetGrid().ProcessCellsInRadius(epicenter, radius, GridArea::CurrentZone,
        [&](CellComponent& cell, float distance) { cells.push_back({ cell, distance }); });
    Schedule(cells, _settings->GetImpactValue(), type);
}

void ExplosionLogic::PerformImpacts(float immediateRadius)
{
    OnPerforming.Raise();
    Perform([this, immediateRadius](float distance) { return CalculateExplodeTime(distance, immediateRadius); },
        _settings->GetExplosionCellProcessType(), _settings->GetAdditionalCellLockDuration());
}

float ExplosionLogic::CalculateExplodeTime(float distance, float immediateRadius) const
{
    if (_radius == 0)
        return 0;
    // With radius 2 and a delay of 0.1, a cell at distance 1 is hit after 2 * 0.1 * 1 / 2 = 0.1
    // seconds. Within immediateRadius the difference is negative, and the clamp makes it no delay.
    return std::floor(_radius) * _settings->GetPerCellImpactDelay() *
        std::clamp((distance - immediateRadius) / _radius, 0.f, 1.f);
}

}
