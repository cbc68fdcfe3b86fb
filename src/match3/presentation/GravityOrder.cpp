/*
 * Works out in which step of the wave each cell shows its arrow. Cells are gathered into streams
 * and streams into areas, both sorted by size; `Flood` then numbers cells from the tops of the
 * longest streams, and `NumberTheRest` spreads the numbers to neighbours that have none. At last
 * the constructor sorts the cells into steps by number.
 */
#include "match3/presentation/GravityOrder.h"

#include <algorithm>
#include <deque>
#include <set>

namespace Morvane::Match3 {

GravityOrder::GravityOrder(const GridSystem& grid, const FallPaths& paths)
    : _grid(grid)
    , _paths(paths.WithoutWalls())
{
    // Areas of equal size share their first number. With cell counts 9, 9 and 4, the first two
    // begin at 0 and the third at the number that `NumberArea` returned for the second.
    int first = 0;
    const auto areas = JoinTouching(FindStreams());
    for (size_t i = 0; i < areas.size(); ++i) {
        const int last = NumberArea(areas[i], first);
        if (i + 1 < areas.size() && areas[i + 1].CellCount != areas[i].CellCount)
            first = last;
    }
    NumberTheRest();
    for (const auto& cell : _grid.GetCells())
        if (const auto number = GetNumber(*cell); number && *number >= 0) {
            // Cells without a number, and those below 0, stay out of the steps.
            _steps.resize(std::max(_steps.size(), size_t(*number) + 1));
            _steps[size_t(*number)].push_back(cell);
        }
    // If steps 0 and 1 have cells, 2 has none and 3 has some, only 0 and 1 remain. Without a gap
    // nothing is erased.
    _steps.erase(std::ranges::find_if(_steps, &Step::empty), _steps.end()); // a gap ends the wave
}

// The list grows on demand, so a reference from here may dangle after the next call for another
// cell. Copy the value where more than one number is needed.
std::optional<int>& GravityOrder::GetNumber(const CellComponent& cell)
{
    const size_t index = _grid.GetIndex(cell.GetGridPosition());
    if (index >= _numbers.size())
        _numbers.resize(index + 1);
    return _numbers[index];
}

std::vector<GravityOrder::Cells> GravityOrder::FindStreams() const
{
    std::vector<Cells> streams;
    std::set<const CellComponent*> known;
    for (const auto& cell : _grid.GetCells()) {
        if (known.contains(cell.Get()))
            continue;
        // From start c, the walk up adds b and a, the reversal makes it a, b, c, and the walk down
        // goes on with d. `known` only keeps a cell from starting a stream of its own; a later
        // stream may still pass through it.
        Cells stream { cell.Get() };
        const auto add = [&](CellComponent& next) {
            stream.push_back(&next);
            return true;
        };
        _paths.VisitUpstream(*cell, FallPaths::Sides::Excluded, FallPaths::Barriers::Ignored, add);
        std::ranges::reverse(stream);
        _paths.VisitDownstream(*cell, { .Barriers = FallPaths::Barriers::Ignored }, add);
        known.insert(stream.begin(), stream.end());
        streams.push_back(std::move(stream));
    }
    std::ranges::stable_sort(streams, std::greater(), &Cells::size);
    return streams;
}

std::vector<GravityOrder::Area> GravityOrder::JoinTouching(std::vector<Cells> streams) const
{
    std::vector<Area> areas;
    while (!streams.empty()) {
        Area area;
        std::set<const CellComponent*> reach(streams.front().begin(), streams.front().end());
        const auto touches = [&](const Cells& stream) {
            return std::ranges::any_of(stream, [&](const auto* cell) { return reach.contains(cell); });
        };
        // Each stream taken widens `reach`, so the search begins again from the front: if B
        // touches only C, and C touches A, the order is A, C, B. Erasing also invalidates `next`,
        // which the new search replaces.
        for (auto next = streams.begin(); next != streams.end(); next = std::ranges::find_if(streams, touches)) {
            for (const auto* cell : *next)
                for (const auto& nearby : cell->GetCellsNearby())
                    reach.insert(nearby.Get());
            area.CellCount += next->size();
            area.Streams.push_back(std::move(*next));
            streams.erase(next);
        }
        // Streams were added in the order they were found; `NumberArea` relies on the longest
        // being in front.
        std::ranges::stable_sort(area.Streams, std::greater(), &Cells::size);
        areas.push_back(std::move(area));
    }
    std::ranges::stable_sort(areas, std::greater(), &Area::CellCount);
    return areas;
}

/// The wave begins at the top of the longest streams. Gives the last number.
int GravityOrder::NumberArea(const Area& area, int first)
{
    for (const auto& stream : area.Streams)
        if (stream.size() == area.Streams.front().size())
            Flood(*stream.front(), first);
    int last = 0;
    for (const auto& stream : area.Streams)
        for (const auto* cell : stream)
            last = std::max(last, GetNumber(*cell).value_or(0));
    return last;
}

// Goes breadth first and keeps the lowest number. A cell that has 3 ignores a visit with 5, but
// takes 2 and passes it on again. Since only a lower number gets through, loops in the paths come
// to an end, and floods from several tops merge.
void GravityOrder::Flood(CellComponent& start, int first)
{
    std::deque<std::pair<CellComponent*, int>> queue { { &start, first } };
    while (!queue.empty()) {
        const auto [cell, number] = queue.front();
        queue.pop_front();
        auto& known = GetNumber(*cell);
        if (known && *known <= number)
            continue;
        known = number;
        for (auto* target : FindTargets(*cell)) // the cell straight below gets its number from `NumberTheRest`
            if (target != cell->GetCellNearby(cell->GetGravity()))
                queue.emplace_back(target, number + 1);
    }
}

GravityOrder::Cells GravityOrder::FindTargets(const CellComponent& cell) const
{
    return _paths.GetNextCells(cell, { .WithSides = true, .Barriers = FallPaths::Barriers::Ignored });
}

/// Cells that the wave doesn't reach go by those above, below and beside them.
void GravityOrder::NumberTheRest()
{
    // Goes over the grid until a pass gives no number. It must end, since numbers are given only
    // to cells without one and are never changed here.
    for (bool hasChanged = true; hasChanged;) {
        hasChanged = false;
        for (const auto& cell : _grid.GetCells())
            hasChanged |= JoinNeighbours(*cell);
    }
}

bool GravityOrder::JoinNeighbours(CellComponent& cell)
{
    bool hasChanged = false;
    const auto give = [&](const CellComponent& to, int number) {
        GetNumber(to) = number;
        hasChanged = true;
    };
    for (const auto* target : FindTargets(cell)) {
        // Read afresh for each target, as the one before may have given this cell its number. A
        // cell with 4 gives its target 5; a target with 4 gives the cell 3, and one with 0 gives
        // it -1, which keeps it out of the wave.
        const auto own = GetNumber(cell), other = GetNumber(*target);
        if (!own && other)
            give(cell, *other - 1);
        else if (own && !other)
            give(*target, *own + 1);
    }
    if (GetNumber(cell))
        return hasChanged;
    // The cells beside it are asked only if no target helped, and only those with the same gravity
    // count. Of 3 and 5 it takes 3, the same step and not the next.
    std::optional<int> lowest;
    for (const auto side : { Rotate90CW(cell.GetGravity()), Rotate90CCW(cell.GetGravity()) }) {
        const auto beside = cell.GetCellNearby(side);
        const auto number = beside && beside->GetGravity() == cell.GetGravity() ? GetNumber(*beside) : std::nullopt;
        if (number && (!lowest || *number < *lowest))
            lowest = number;
    }
    if (lowest)
        give(cell, *lowest);
    return hasChanged;
}

}
