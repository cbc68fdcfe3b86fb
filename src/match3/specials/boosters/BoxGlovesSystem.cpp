/*
 * Strikes the target first and then walks from it to the edge of the grid in four directions. Each
 * cell found is reported to the striker, with an impact if it or a wall beside it can be hit, and
 * with null otherwise.
 */
#include "match3/specials/boosters/BoxGlovesSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/moving/IWalls.h"

#include <algorithm>
#include <array>

namespace Morvane::Match3 {

REGISTER_TYPE(BoxGlovesSystem);

namespace {

    constexpr std::array PunchOrder { Direction::Up, Direction::Down, Direction::Left, Direction::Right };

}

void BoxGlovesSystem::InjectDependencies(Core::DependencyContainer& container)
{
    BaseBoosterSystem::InjectDependencies(container);
    container.Resolve(_gridSystem);
    _walls = container.ResolveOptional<IWalls>();
}

void BoxGlovesSystem::ScheduleImpacts(CellComponent& target, const Striker& strike)
{
    // The target has no single direction of travel, so a wall on any of its four sides counts.
    const bool isAffected =
        std::ranges::any_of(PunchOrder, [&](Direction direction) { return IsValidAffectedCell(target, direction); });
    strike(target, isAffected ? BeginImpact(target) : nullptr);
    for (const auto direction : PunchOrder)
        StrikeLine(target, direction, strike);
}

void BoxGlovesSystem::StrikeLine(const CellComponent& target, Direction direction, const Striker& strike)
{
    const auto step = GetOffset(direction);
    // Starts one step away, as the target has been struck already.
    for (auto position = target.GetGridPosition() + step; _gridSystem->IsInBounds(position); position += step)
        if (const auto cell = _gridSystem->GetCell(position, GridArea::CurrentZone))
            strike(*cell, IsValidAffectedCell(*cell, direction) ? BeginImpact(*cell) : nullptr);
}

bool BoxGlovesSystem::IsValidAffectedCell(const CellComponent& cell, Direction direction) const
{
    if (CanReceiveImpact(cell))
        return true;
    const auto neighbour = cell.GetCellNearby(direction);
    // Looks at the far side, away from the target. With the target in column 2 and a wall between
    // 4 and 5, the cell in column 4 answers for it. At the edge there is no neighbour and so no
    // wall.
    return neighbour && _walls && _walls->HasWall(cell.GetGridPosition(), neighbour->GetGridPosition());
}

}
