#pragma once

#include "engine/Ref.h"
#include "engine/Vector.h"

#include <functional>
#include <utility>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class GridSystem;
class Match;
class MatchSystem;
class PlayerActionCollector;

enum class ShuffleMode { Animated, Silent };

/// One try to rearrange the chips of the current zone, so that nothing matches and moves are possible. It works on the
/// real board with silent swaps; when it fails, every chip is back where it was.
class ShuffleAttempt {
public:
    using Cell = Engine::Ref<CellComponent>;

    struct Services {
        const GridSystem& Grid;
        MatchSystem& Matches;
        const PlayerActionCollector& Actions;
        Engine::Ref<Core::ICustomRandom> Random;
        int HighestNesting = 3; ///< how deep the search for a new move goes
    };

    explicit ShuffleAttempt(const Services& services);

    /// Whether no cell that must stay without moves has one.
    bool AreNoMoveCellsValid() const { return FindBadNoMoveCells().empty(); }
    /// The errors are in the log. What `Apply` does is still to come.
    bool Prepare(ShuffleMode mode, const std::function<int()>& drawMovesToHave);
    void Apply();

private:
    using Swap = std::pair<Cell, Cell>;
    using Order = std::vector<int>;
    using Cells = std::vector<Cell>;

    bool Rearrange(ShuffleMode mode, const std::function<int()>& drawMovesToHave);
    void MoveEveryChip();
    bool RemoveExistingMatches();
    bool BreakMatch(const Match& match, Order& order);
    bool RemoveMovesFromNoMoveCells();
    bool TakeMoveFrom(const CellComponent& noMoveCell, size_t badCellsCount, Order& order);
    bool CreateMoves(int count, bool useNoMoveCells);
    int CreateMove(int nesting, bool useNoMoveCells);

    Cells FindBadNoMoveCells() const;
    Cells FindMoveCells(const CellComponent& noMoveCell) const;
    bool IsNoMoveCell(const Cell& cell) const;
    bool HasColorOf(const CellComponent& colored, const CellComponent& cell) const;
    /// No chip goes back to where it came from.
    bool IsSwapValid(const CellComponent& first, const CellComponent& second) const;
    Engine::Ref<ChipComponent> GetInitialChip(const CellComponent& cell) const;
    Cell FindCenter(const Match& match) const;
    int CountActions() const;

    Order MakeOrder() const;
    /// The accepted cells in a new random order, until the visitor has what it wants.
    bool VisitAtRandom(Order& order, const std::function<bool(const Cell&)>& isAccepted,
        const std::function<bool(const Cell&)>& visitor);
    bool IsTired() { return --_remainingTests < 0; }
    void Restore();

    Services _services;
    Cells _swappableCells;
    Cells _noMoveCells;
    std::vector<std::pair<Cell, Engine::Ref<ChipComponent>>> _initialChips;
    std::vector<Swap> _swaps; ///< to be made again by `Apply`
    int _remainingTests = 3000;
};

/// Whether the shuffle may touch the cell at all, and whether it may also change its chip.
bool CanBeShuffled(const CellComponent& cell);
bool CanBeSwappedByShuffle(const CellComponent& cell);

}
