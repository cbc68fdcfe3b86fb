#pragma once

#include "engine/Ref.h"
#include "match3/board/Direction.h"

#include <functional>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class GridSystem;
class ITeleport;
class IWalls;

/// Which way chips fall on the board as it stands: along each cell's gravity, aside where that is allowed, through
/// teleports, and never through walls.
class FallPaths {
public:
    using Cells = std::vector<CellComponent*>;
    /// Answers whether to go on.
    using Visitor = std::function<bool(CellComponent&)>;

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
        bool Walls = true;
    };

    /// Prepares the ways between the cells. Without walls none is in the way.
    void Build(GridSystem& grid, Engine::Ref<IWalls> walls, bool isSideFallingEnabled);
    void Clear();

    /// A level cannot have two teleports into one cell.
    void AddTeleport(ITeleport& teleport);
    std::vector<Engine::Ref<ITeleport>> GetTeleports() const;
    bool HasTeleportBetween(const CellComponent& from, const CellComponent& to) const;

    /// The cell that a chip in `cell` falls into next, straight down; none at the end or with a wall between.
    CellComponent* GetDownNeighbour(const CellComponent& cell) const;
    /// The two neighbours aside of the one straight down, where there are any.
    const Cells& GetDiagonalsBelow(const CellComponent& cell) const { return GetWays(cell).DiagonalsBelow; }
    /// Adds the cells from which a chip could come into `cell`, each once.
    void AddStraightSources(CellComponent& cell, Cells& sources, Barriers barriers, Accept accept) const;
    void AddSideSources(CellComponent& cell, Cells& sources, Barriers barriers, Accept accept) const;

    /// Where chips from `start` can get to, nearest first, without `start`. Gives whether the visitor stopped.
    bool VisitDownstream(CellComponent& start, Downstream options, const Visitor& visitor) const;
    /// The next cell on each way down: straight, then aside clockwise and counter-clockwise.
    Cells GetNextCells(const CellComponent& from, Downstream options) const;
    /// Where chips can come from, the straight way first, without `start`. Gives whether the visitor stopped.
    bool VisitUpstream(CellComponent& start, Sides sides, Barriers barriers, const Visitor& visitor) const;

    /// Where chips stop that would fall round and round; none on a sound board.
    const Cells& GetRingEnds() const { return _ringEnds; }

private:
    enum class Way { Straight, Aside };
    /// Of one cell, as the gravity of the cells has it: without teleports, and whatever stands in the way.
    struct Ways {
        CellComponent* Below = nullptr;
        Cells DiagonalsBelow;
        Cells StraightSources;
        Cells AsideSources;
    };
    /// What a walk over the cells notes down.
    struct Search {
        /// Whether the cell is new.
        bool Visit(size_t cell);

        std::vector<bool> IsVisited; ///< by the cell's index
        Cells Next;
    };

    bool CanFall(const CellComponent& from, const CellComponent& to, Way way, bool checkWalls) const;
    bool IsFreeOfWalls(Engine::Vector2Int from, Engine::Vector2Int to, Way way) const;
    bool HasWalls() const;
    bool IsSuitable(const CellComponent& cell, Accept accept) const;
    CellComponent* FindTeleportExit(const CellComponent& source) const;
    CellComponent* FindNext(const CellComponent& from, Direction direction, Way way, Downstream options) const;
    void AddOpenSources(const Cells& candidates, const CellComponent& cell, Way way, Cells& sources, Barriers barriers,
        Accept accept) const;
    void CutRings();
    CellComponent* FindRing() const;
    bool IsRingEnd(const CellComponent& cell) const;
    const Ways& GetWays(const CellComponent& cell) const;
    Search TakeSearch(CellComponent& start) const;
    bool WalkDownstream(Search& search, Downstream options, const Visitor& visitor) const;
    bool WalkUpstream(Search& search, Sides sides, Barriers barriers, const Visitor& visitor) const;

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<IWalls> _walls;
    bool _isSideFallingEnabled = true;
    std::vector<Ways> _ways; ///< by the cell's index in the grid
    mutable Search _freeSearch; ///< its memory serves the next walk; walks inside another one make their own
    std::vector<Engine::Ref<ITeleport>> _teleports;
    Cells _ringEnds;
};

}
