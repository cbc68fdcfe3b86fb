#pragma once

#include "match3/board/Direction.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"

#include <algorithm>
#include <ranges>
#include <vector>

namespace Morvane::Match3 {

class ITeleport;
class IWalls;

/// Which way chips fall on the board as it stands: along each cell's gravity, aside where that is allowed, through
/// teleports, and never through walls.
class FallPaths {
public:
    using Cells = std::vector<CellComponent*>;

    /// Which chips in the way let others through.
    enum class Barriers { Ignored, Checked };
    enum class Sides { Excluded, Included };
    struct Accept {
        bool Moving = true;
        bool Empty = true;
        bool Busy = true;
        bool Vanishing = false; ///< chips without health, which count as empty otherwise
    };
    struct Downstream {
        bool WithSides = false;
        bool AcceptEmpty = true;
        bool AcceptVanishing = false;
        FallPaths::Barriers Barriers = FallPaths::Barriers::Checked;
    };

    /// Cells that a walk does not come to again.
    class Visited {
    public:
        explicit Visited(size_t cellCount = 0)
            : _rounds(cellCount)
        {
        }
        void Clear() { ++_round; }
        bool Contains(size_t cell) const { return _rounds[cell] == _round; }
        void Add(size_t cell) { _rounds[cell] = _round; }

    private:
        std::vector<uint32_t> _rounds; ///< in which each cell was added, by its index
        uint32_t _round = 1;
    };

    /// Finds the ways between the cells, to be called again when a wall has come or gone. Without walls none is in the
    /// way.
    void Build(GridSystem& grid, Engine::Ref<IWalls> walls, bool isSideFallingEnabled);
    void Clear() { _ways.clear(); }
    FallPaths WithoutWalls() const;

    /// A level cannot have two teleports into one cell.
    void AddTeleport(ITeleport& teleport);
    std::vector<Engine::Ref<ITeleport>> GetTeleports() const;
    bool HasTeleportBetween(const CellComponent& from, const CellComponent& to) const;

    /// The cell that a chip in `cell` falls into next, straight down; none at the end or with a wall between.
    CellComponent* GetDownNeighbour(const CellComponent& cell) const { return GetWays(cell).Below; }
    /// The two neighbours aside of the one straight down, where there are any.
    const Cells& GetDiagonalsBelow(const CellComponent& cell) const { return GetWays(cell).DiagonalsBelow; }
    /// Adds the cells whose chips could come into `cell`, each once.
    void AddStraightSources(const CellComponent& cell, Cells& sources, Accept accept) const
    {
        AddSuitable(GetWays(cell).StraightSources, sources, accept);
    }
    void AddSideSources(const CellComponent& cell, Cells& sources, Accept accept) const
    {
        AddSuitable(GetWays(cell).AsideSources, sources, accept);
    }

    // Visitors answer whether to go on. The walks give whether one has stopped.

    /// Where chips from `start` can get to, nearest first, without `start`.
    template <class Visitor>
    bool VisitDownstream(CellComponent& start, Downstream options, const Visitor& visitor) const;
    /// The next cell on each way down: straight, then aside clockwise and counter-clockwise.
    Cells GetNextCells(const CellComponent& from, Downstream options) const;
    /// Where chips can come from, the straight way first, without `start`.
    template <class Visitor>
    bool VisitUpstream(const CellComponent& start, Sides sides, Barriers barriers, const Visitor& visitor) const
    {
        Visited visited(_ways.size());
        return VisitUpstream(start, sides, barriers, visited, visitor);
    }
    /// Leaves out what was visited before.
    template <class Visitor>
    bool VisitUpstream(
        const CellComponent& start, Sides sides, Barriers barriers, Visited& visited, const Visitor& visitor) const;

    /// Where chips stop that would fall round and round; none on a sound board.
    const Cells& GetRingEnds() const { return _ringEnds; }

private:
    enum class Way { Straight, Aside };
    /// Of one cell, whatever chips stand in the way.
    struct Ways {
        CellComponent* Below = nullptr;
        Cells DiagonalsBelow;
        Cells StraightSources;
        Cells AsideSources;
    };

    void FindWays();
    CellComponent* FindBelow(const CellComponent& cell) const;
    Cells FindStraightSources(const CellComponent& cell) const;
    Cells FindSources(const CellComponent& cell, Way way) const;
    void CutRings();
    CellComponent* FindRing() const;
    bool IsRingEnd(const CellComponent& cell) const;
    CellComponent* FindTeleportEntry(const CellComponent& target) const;
    CellComponent* FindTeleportExit(const CellComponent& source) const;
    bool CanFall(const CellComponent& from, const CellComponent& to, Way way) const;
    bool IsWayBack(const CellComponent& from, const CellComponent& to) const;
    bool IsFreeOfWalls(Engine::Vector2Int from, Engine::Vector2Int to, Way way) const;

    size_t GetIndex(const CellComponent& cell) const { return _grid->GetIndex(cell.GetGridPosition()); }
    const Ways& GetWays(const CellComponent& cell) const { return _ways[GetIndex(cell)]; }
    void AddSuitable(const Cells& candidates, Cells& sources, Accept accept) const;
    bool IsSuitable(const CellComponent& cell, Accept accept) const;
    CellComponent* FindNext(const CellComponent& from, Direction direction, Way way, Downstream options) const;

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<IWalls> _walls;
    bool _isSideFallingEnabled = true;
    std::vector<Ways> _ways; ///< by the cell's index in the grid
    std::vector<Engine::Ref<ITeleport>> _teleports;
    Cells _ringEnds;
};

template <class Visitor>
bool FallPaths::VisitUpstream(
    const CellComponent& start, Sides sides, Barriers barriers, Visited& visited, const Visitor& visitor) const
{
    visited.Add(GetIndex(start));
    const auto climb = [&](const auto& climbOn, const CellComponent& cell) -> bool {
        const auto isStopped = [&](CellComponent* source) {
            const size_t index = GetIndex(*source);
            if (visited.Contains(index) || (barriers == Barriers::Checked && !IsSuitable(*source, {})))
                return false;
            visited.Add(index);
            return !visitor(*source) || climbOn(climbOn, *source);
        };
        const auto& ways = GetWays(cell);
        return std::ranges::any_of(std::views::reverse(ways.StraightSources), isStopped) ||
            (sides == Sides::Included && std::ranges::any_of(std::views::reverse(ways.AsideSources), isStopped));
    };
    return climb(climb, start);
}

template <class Visitor>
bool FallPaths::VisitDownstream(CellComponent& start, Downstream options, const Visitor& visitor) const
{
    Cells cells { &start };
    Visited visited(_ways.size());
    const auto tryNext = [&](const CellComponent& from, Direction direction, Way way) {
        auto* next = FindNext(from, direction, way, options);
        if (!next || visited.Contains(GetIndex(*next)))
            return false;
        visited.Add(GetIndex(*next));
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

}
