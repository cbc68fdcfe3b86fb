#include "match3/board/moving/FallPaths.h"

#include "engine/Error.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/ITeleport.h"
#include "match3/board/moving/IWalls.h"

#include <algorithm>

namespace Morvane::Match3 {

bool FallPaths::Search::Visit(size_t cell)
{
    const bool isNew = !IsVisited[cell];
    IsVisited[cell] = true;
    return isNew;
}

/// To be given back to `_freeSearch` at the end of the walk.
FallPaths::Search FallPaths::TakeSearch(CellComponent& start) const
{
    auto search = std::exchange(_freeSearch, {});
    search.IsVisited.assign(size_t(_grid->GetWidth() * _grid->GetHeight()), false);
    search.Next.assign(1, &start);
    return search;
}

void FallPaths::Build(GridSystem& grid, Engine::Ref<IWalls> walls, bool isSideFallingEnabled)
{
    _grid = grid;
    _walls = walls;
    _isSideFallingEnabled = isSideFallingEnabled;
    _ringEnds.clear();
    _ways.assign(size_t(grid.GetWidth() * grid.GetHeight()), {});
    for (auto& cell : grid.GetCells()) {
        auto& ways = _ways[grid.GetIndex(cell->GetGridPosition())];
        const auto gravity = cell->GetGravity();
        const auto below = cell->GetCellNearby(gravity);
        if (below && CanFall(*cell, *below, Way::Straight, false))
            ways.Below = below.Get();
        for (const auto direction : { Rotate45CW(gravity), Rotate45CCW(gravity) })
            if (const auto diagonal = cell->GetCellNearby(direction))
                ways.DiagonalsBelow.push_back(diagonal.Get());
    }
    CutRings();
    for (auto& cell : grid.GetCells()) {
        auto& ways = _ways[grid.GetIndex(cell->GetGridPosition())];
        for (const auto& neighbour : cell->GetCellsNearby()) {
            if (CanFall(*neighbour, *cell, Way::Straight, false))
                ways.StraightSources.push_back(neighbour.Get());
            if (CanFall(*neighbour, *cell, Way::Aside, false))
                ways.AsideSources.push_back(neighbour.Get());
        }
    }
}

void FallPaths::Clear() { _ways.clear(); }

void FallPaths::AddTeleport(ITeleport& teleport)
{
    for (const auto& other : _teleports)
        if (other && other->GetTargetCell() == teleport.GetTargetCell())
            throw Engine::ArgumentError("Two teleports lead into " + teleport.GetTargetCell()->GetDisplayText());
    _teleports.emplace_back(teleport);
    if (!_ways.empty())
        CutRings();
}

std::vector<Engine::Ref<ITeleport>> FallPaths::GetTeleports() const
{
    std::vector<Engine::Ref<ITeleport>> teleports;
    std::ranges::copy_if(_teleports, std::back_inserter(teleports), [](const auto& each) { return bool(each); });
    return teleports;
}

bool FallPaths::HasTeleportBetween(const CellComponent& from, const CellComponent& to) const
{
    return std::ranges::any_of(_teleports, [&](const auto& teleport) {
        return teleport && teleport->GetSourceCell() == &from && teleport->GetTargetCell() == &to;
    });
}

CellComponent* FallPaths::FindTeleportExit(const CellComponent& source) const
{
    for (const auto& teleport : _teleports)
        if (teleport && teleport->GetSourceCell() == &source)
            return teleport->GetTargetCell().Get();
    return nullptr;
}

bool FallPaths::HasWalls() const
{
    const auto* walls = _walls.Get();
    return walls && walls->HasAnyWall();
}

/// A way aside passes one of two corner cells; it is closed when walls stand on both.
bool FallPaths::IsFreeOfWalls(Engine::Vector2Int from, Engine::Vector2Int to, Way way) const
{
    if (!HasWalls())
        return true;
    if (way == Way::Straight)
        return !_walls->HasWall(from, to);
    const auto isOpenAround = [&](Engine::Vector2Int corner) {
        return !_walls->HasWall(from, corner) && !_walls->HasWall(corner, to);
    };
    return isOpenAround({ from.X, to.Y }) || isOpenAround({ to.X, from.Y });
}

bool FallPaths::CanFall(const CellComponent& from, const CellComponent& to, Way way, bool checkWalls) const
{
    if (from.GetGravity() == GetMirrored(to.GetGravity()) || (way == Way::Straight && IsRingEnd(from)))
        return false;
    if (checkWalls && !IsFreeOfWalls(from.GetGridPosition(), to.GetGridPosition(), way))
        return false;
    if (way == Way::Straight && HasTeleportBetween(from, to))
        return true;
    const auto offset = to.GetGridPosition() - from.GetGridPosition();
    const auto direction = GetDirection({ std::clamp(offset.X, -1, 1), std::clamp(offset.Y, -1, 1) });
    if (way == Way::Straight)
        return direction == from.GetGravity();
    return _isSideFallingEnabled &&
        (direction == Rotate45CW(from.GetGravity()) || direction == Rotate45CCW(from.GetGravity()));
}

bool FallPaths::IsSuitable(const CellComponent& cell, Accept accept) const
{
    if (!accept.Busy && !cell.IsStable())
        return false;
    const auto* chip = cell.GetChip().Get();
    if (!chip)
        return accept.Empty;
    if (chip->Impacts.IsConsumed())
        return accept.Empty || accept.Vanishing;
    return chip->CanFall() && (accept.Moving || !chip->Movement.IsUnderWay());
}

bool FallPaths::IsRingEnd(const CellComponent& cell) const
{
    return std::ranges::find(_ringEnds, &cell) != _ringEnds.end();
}

const FallPaths::Ways& FallPaths::GetWays(const CellComponent& cell) const
{
    return _ways[_grid->GetIndex(cell.GetGridPosition())];
}

CellComponent* FallPaths::GetDownNeighbour(const CellComponent& cell) const
{
    if (IsRingEnd(cell))
        return nullptr;
    if (auto* exit = FindTeleportExit(cell))
        return exit;
    auto* below = GetWays(cell).Below;
    return below && IsFreeOfWalls(cell.GetGridPosition(), below->GetGridPosition(), Way::Straight) ? below : nullptr;
}

void FallPaths::AddOpenSources(
    const Cells& candidates, const CellComponent& cell, Way way, Cells& sources, Barriers barriers, Accept accept) const
{
    const auto isOpen = [&](const CellComponent& source) {
        return barriers == Barriers::Ignored ||
            (IsSuitable(source, accept) && IsFreeOfWalls(source.GetGridPosition(), cell.GetGridPosition(), way));
    };
    for (auto* source : candidates)
        if (std::ranges::find(sources, source) == sources.end() && isOpen(*source))
            sources.push_back(source);
}

void FallPaths::AddStraightSources(CellComponent& cell, Cells& sources, Barriers barriers, Accept accept) const
{
    const auto teleport =
        std::ranges::find_if(_teleports, [&cell](const auto& each) { return each && each->GetTargetCell() == &cell; });
    if (teleport == _teleports.end()) {
        AddOpenSources(GetWays(cell).StraightSources, cell, Way::Straight, sources, barriers, accept);
        return;
    }
    auto* source = (*teleport)->GetSourceCell().Get();
    if (source && !IsRingEnd(*source) && (barriers == Barriers::Ignored || IsSuitable(*source, accept)) &&
        std::ranges::find(sources, source) == sources.end())
        sources.push_back(source);
}

void FallPaths::AddSideSources(CellComponent& cell, Cells& sources, Barriers barriers, Accept accept) const
{
    if (_isSideFallingEnabled)
        AddOpenSources(GetWays(cell).AsideSources, cell, Way::Aside, sources, barriers, accept);
}

CellComponent* FallPaths::FindNext(const CellComponent& from, Direction direction, Way way, Downstream options) const
{
    const auto neighbour = from.GetCellNearby(direction);
    if (!neighbour)
        return FindTeleportExit(from);
    const Accept accept { .Empty = options.AcceptEmpty, .Vanishing = options.AcceptVanishing };
    const bool isOpen = options.Barriers == Barriers::Ignored || IsSuitable(*neighbour, accept);
    return isOpen && CanFall(from, *neighbour, way, options.Walls) ? neighbour.Get() : nullptr;
}

bool FallPaths::VisitDownstream(CellComponent& start, Downstream options, const Visitor& visitor) const
{
    auto search = TakeSearch(start);
    const bool isStopped = WalkDownstream(search, options, visitor);
    _freeSearch = std::move(search);
    return isStopped;
}

bool FallPaths::WalkDownstream(Search& search, Downstream options, const Visitor& visitor) const
{
    auto& cells = search.Next;
    const auto tryNext = [&](const CellComponent& from, Direction direction, Way way) {
        auto* next = FindNext(from, direction, way, options);
        if (!next || !search.Visit(_grid->GetIndex(next->GetGridPosition())))
            return false;
        cells.push_back(next);
        return true;
    };
    size_t shown = 1;
    for (size_t i = 0; i < cells.size(); ++i) {
        const auto& from = *cells[i];
        const auto gravity = from.GetGravity();
        if (!tryNext(from, gravity, Way::Straight) && options.WithSides && _isSideFallingEnabled) {
            tryNext(from, Rotate45CW(gravity), Way::Aside);
            tryNext(from, Rotate45CCW(gravity), Way::Aside);
        }
        for (; shown < cells.size(); ++shown)
            if (!visitor(*cells[shown]))
                return true;
    }
    return false;
}

FallPaths::Cells FallPaths::GetNextCells(const CellComponent& from, Downstream options) const
{
    Cells cells;
    const auto gravity = from.GetGravity();
    for (const auto& [direction, way] : { std::pair(gravity, Way::Straight), std::pair(Rotate45CW(gravity), Way::Aside),
             std::pair(Rotate45CCW(gravity), Way::Aside) })
        if (auto* next = FindNext(from, direction, way, options); next && std::ranges::find(cells, next) == cells.end())
            cells.push_back(next);
    return cells;
}

bool FallPaths::VisitUpstream(CellComponent& start, Sides sides, Barriers barriers, const Visitor& visitor) const
{
    auto search = TakeSearch(start);
    const bool isStopped = WalkUpstream(search, sides, barriers, visitor);
    _freeSearch = std::move(search);
    return isStopped;
}

bool FallPaths::WalkUpstream(Search& search, Sides sides, Barriers barriers, const Visitor& visitor) const
{
    auto& stack = search.Next;
    const auto* start = stack.front();
    while (!stack.empty()) {
        auto* cell = stack.back();
        stack.pop_back();
        if (!search.Visit(_grid->GetIndex(cell->GetGridPosition())))
            continue;
        if (cell != start && !visitor(*cell))
            return true;
        if (sides == Sides::Included)
            AddSideSources(*cell, stack, barriers, {});
        AddStraightSources(*cell, stack, barriers, {});
    }
    return false;
}

void FallPaths::CutRings()
{
    while (auto* cell = FindRing())
        _ringEnds.push_back(cell);
}

CellComponent* FallPaths::FindRing() const
{
    // A way down that is longer than the board has come back to itself.
    const auto& cells = _grid->GetCells();
    for (const auto& cell : cells) {
        auto* last = cell.Get();
        for (size_t steps = 0; last && steps <= cells.size(); ++steps)
            last = GetDownNeighbour(*last);
        if (last)
            return last;
    }
    return nullptr;
}

}
