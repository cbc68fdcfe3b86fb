/*
 * Keeps a list of walls, one at most for an edge, and answers from it which moves are barred,
 * which walls surround a cell and how much a set of impacts is worth. While enabled it is
 * registered with the moves system as a restriction. Lookups go through the list and compare pairs
 * of cells in either order.
 */
#include "match3/mechanics/ways/WallSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Direction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/mechanics/ways/Wall.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(WallSystem);

void WallSystem::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_movesSystem); }

void WallSystem::OnEnabled() { _movesSystem->RegisterMoveRestriction(*this); }

void WallSystem::OnDisabled()
{
    if (_movesSystem)
        _movesSystem->UnregisterMoveRestriction(*this);
}

Engine::Ref<Wall> WallSystem::FindWall(const WallPosition& position) const
{
    // Empty references are passed over, so a wall that is gone no longer blocks its edge.
    const auto found =
        std::ranges::find_if(_walls, [&](const auto& wall) { return wall && wall->GetPosition() == position; });
    return found == _walls.end() ? nullptr : *found;
}

bool WallSystem::AddWall(Wall& wall)
{
    if (FindWall(wall.GetPosition()))
        return false;
    _walls.emplace_back(wall);
    Changed.Raise();
    return true;
}

void WallSystem::RemoveWall(const Wall& wall)
{
    // Changed is raised even if the wall wasn't in the list.
    std::erase_if(_walls, [&wall](const auto& each) { return each == &wall; });
    Changed.Raise();
}

std::vector<Engine::Ref<Wall>> WallSystem::FindAssociated(Engine::Vector2Int position) const
{
    std::vector<Engine::Ref<Wall>> walls;
    for (const auto side : GetQuarterTurnsCW(Direction::Up))
        if (const auto wall = FindWall({ position, position + GetOffset(side) }))
            walls.push_back(wall);
    return walls;
}

bool WallSystem::IsMovePossible(const CellComponent& from, const CellComponent& to) const
{
    return !HasWall(from.GetGridPosition(), to.GetGridPosition());
}

float WallSystem::CalculateWeight(const std::vector<MatchImpact>& impacts) const
{
    float weight = 0;
    // A wall counts once with its whole weight, however many of the impacts would hit it.
    for (const auto& wall : _walls)
        if (wall && wall->WouldBreak(impacts))
            weight += wall->GetDestructionWeight();
    return weight;
}

}
