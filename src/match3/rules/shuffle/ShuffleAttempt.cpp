/*
 * Rearranges the chips of the current zone by silent swaps on the real board until no match is
 * ready and there are moves to play. The constructor notes the chips and the cells that may swap;
 * Prepare searches, keeps the useful swaps in _swaps and takes these back again, and Apply then
 * performs them for good. When the search fails, Prepare puts the chips back where they were. The
 * steps build on each other: matches are removed first, then forbidden moves, and only then are
 * new moves made.
 */
#include "match3/rules/shuffle/ShuffleAttempt.h"

#include "core/util/RandomUtils.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>
#include <numeric>
#include <ranges>

namespace Morvane::Match3 {

namespace {

    // How often the bad cells are gone through without an accepted swap before
    // RemoveMovesFromNoMoveCells gives up.
    constexpr int PassesWithoutSwap = 10;

    /// The moves that make a match.
    std::vector<std::shared_ptr<ChipMovePlayerAction>> FindMatchingMoves(const PlayerActionCollector& collector)
    {
        std::vector<std::shared_ptr<ChipMovePlayerAction>> moves;
        // Moves that are combinations are left out, so they neither make a no-move cell bad nor
        // count as its moves.
        for (const auto& action : collector.CollectPlayerActions(PlayerActionKind::Move))
            if (const auto move = std::dynamic_pointer_cast<ChipMovePlayerAction>(action);
                move && !move->IsCombination())
                moves.push_back(move);
        return moves;
    }

    /// Whether the cell takes part in the move, or in what matches then.
    bool Concerns(const ChipMovePlayerAction& move, const CellComponent& cell)
    {
        const auto contains = [&cell](const MatchPositions& match) {
            return std::ranges::find(match, cell.GetGridPosition()) != match.end();
        };
        return move.Source == &cell || move.Target == &cell || contains(move.SourceMatch) || contains(move.TargetMatch);
    }

}

bool CanBeShuffled(const CellComponent& cell) { return !cell.IsEmpty() && cell.GetChip()->GetStatus().CanBeShuffled(); }
bool CanBeSwappedByShuffle(const CellComponent& cell) { return CanBeShuffled(cell) && !cell.HasPredefinedChip(); }

ShuffleAttempt::ShuffleAttempt(const Services& services)
    : _services(services)
{
    for (const auto& cell : services.Grid.GetCells(GridArea::CurrentZone)) {
        if (!CanBeShuffled(*cell))
            continue;
        // Predefined chips are noted too, although their cells do not become swappable;
        // GetInitialChip and Restore work from this list.
        _initialChips.emplace_back(cell, cell->GetChip());
        if (cell->HasPredefinedChip())
            continue;
        _swappableCells.push_back(cell);
        if (!cell->IsMoveGenerationEnabled())
            _noMoveCells.push_back(cell);
    }
}

bool ShuffleAttempt::Prepare(ShuffleMode mode, const std::function<int()>& drawMovesToHave)
{
    // With fewer than two cells there is nothing to swap. Nothing has been changed yet, so no
    // Restore is needed.
    if (_swappableCells.size() < 2) {
        Engine::Log::Error("ShuffleSystem: Not enough cells to perform shuffling", &_services.Matches);
        return false;
    }
    if (!Rearrange(mode, drawMovesToHave)) {
        Restore();
        return false;
    }
    // Swaps can share cells, so the last is undone first: chips 1 2 3 become 2 1 3 and then 2 3 1,
    // and only the reverse order leads back to 1 2 3. Silent swaps that are not in the list stay
    // in place. Apply still arrives at the arrangement that was found, because it repeats exactly
    // what is undone here.
    for (const auto& [first, second] : std::views::reverse(_swaps))
        first->SwapChipsSilently(*second);
    return true;
}

bool ShuffleAttempt::Rearrange(ShuffleMode mode, const std::function<int()>& drawMovesToHave)
{
    // Only the silent mode keeps the no-move cells free of moves; otherwise CreateMoves may use
    // these cells as well.
    const bool respectsNoMoveCells = mode == ShuffleMode::Silent;
    if (mode == ShuffleMode::Animated)
        MoveEveryChip();
    if (!RemoveExistingMatches()) {
        Engine::Log::Error("Was not able to remove existing matches", &_services.Matches);
        return false;
    }
    if (respectsNoMoveCells && !RemoveMovesFromNoMoveCells()) {
        Engine::Log::Error("Was not able to remove non valid moves", &_services.Matches);
        return false;
    }
    // The wish is drawn once, after the removals, which may have changed the number of actions.
    // With 3 wanted and 1 there, 2 are missing; zero or less means that nothing has to be made.
    const int missing = drawMovesToHave() - CountActions();
    if (missing < 1 || CreateMoves(missing, !respectsNoMoveCells))
        return true;
    Engine::Log::Error(
        "Was not able to create additional move (requested " + std::to_string(missing) + ")", &_services.Matches);
    return false;
}

/// Some chips have moved silently already, and their views follow now.
void ShuffleAttempt::Apply()
{
    for (const auto& cell : _swappableCells)
        if (const auto chip = cell->GetChip(); chip && chip->GetPresenter())
            chip->GetPresenter()->GetViewObject().GetTransform().SetLocalPosition({});
    // The list is emptied as it is taken, so a second call does not repeat the swaps.
    for (const auto& [first, second] : std::exchange(_swaps, {}))
        first->SwapChips(*second, ChipMovementType::Immediate);
}

void ShuffleAttempt::Restore()
{
    // This goes by the noted chips and not by _swaps, which lacks the swaps of MoveEveryChip and
    // those without effect. A swap brings a chip home from a cell where it does not belong, so
    // cells that are already right are not disturbed again.
    for (const auto& [cell, chip] : _initialChips)
        if (chip && cell->GetChip() != chip && chip->GetContainerCell())
            cell->SwapChipsSilently(*chip->GetContainerCell());
    _swaps.clear();
}

/// Along a random way through all cells, one place back each.
void ShuffleAttempt::MoveEveryChip()
{
    Core::RandomUtils::RandomShuffle(_swappableCells, _services.Random);
    // Chips 1 2 3 become 2 1 3 and then 2 3 1: each goes one place back and the first goes to the
    // end, so none keeps its cell. The swaps are not recorded, so Prepare leaves them on the
    // board.
    for (size_t i = 0; i + 1 < _swappableCells.size(); ++i)
        _swappableCells[i]->SwapChipsSilently(*_swappableCells[i + 1]);
}

// Ready matches

bool ShuffleAttempt::RemoveExistingMatches()
{
    auto order = MakeOrder();
    // One cell that may swap is enough to break a match. The same test in FindCenter then surely
    // finds a target, which BreakMatch uses without asking.
    const auto canBeBroken = [this](const Match& match) {
        return std::ranges::any_of(match.GetPositions(), [this](auto position) {
            const auto cell = _services.Grid.GetCell(position);
            return cell && CanBeSwappedByShuffle(*cell);
        });
    };
    // The board is probed anew in each round, since breaking one match has changed it.
    while (_services.Matches.CreateProbe()->HasMatches()) {
        const auto match = _services.Matches.FindMatch(canBeBroken, GridArea::CurrentZone);
        if (!match) {
            Engine::Log::Error("Found a match that is not shuffable. It might be predefined one! Check level layout.",
                &_services.Matches);
            return false;
        }
        if (!BreakMatch(*match, order)) {
            Engine::Log::Error("Didn't find the way to break the match " + match->ToText(), &_services.Matches);
            return false;
        }
    }
    return true;
}

/// Puts a chip of another colour into the middle of the match.
bool ShuffleAttempt::BreakMatch(const Match& match, Order& order)
{
    const auto target = FindCenter(match);
    const auto isMatched = [this](const Cell& cell) {
        return _services.Matches.HasMatch(cell->GetGridPosition(), GridArea::CurrentZone);
    };
    const bool wasTargetMatched = isMatched(target);
    // The other chip must come from outside the match and differ in colour, or the match could
    // simply remain.
    const auto isCandidate = [&](const Cell& cell) {
        return !cell->IsEmpty() && !match.ContainsPosition(cell->GetGridPosition()) && !HasColorOf(*target, *cell) &&
            IsSwapValid(*target, *cell);
    };
    return VisitAtRandom(order, isCandidate, [&](const Cell& cell) {
        const int matchedBefore = int(wasTargetMatched) + int(isMatched(cell));
        target->SwapChipsSilently(*cell);
        const bool isTargetMatched = isMatched(target);
        const int freeAfter = int(!isTargetMatched) + int(!isMatched(cell));
        // If the target was matched and the other cell was not, matchedBefore is 1, so the swap
        // stays only when both cells are free afterwards, which gives 2. Otherwise it is undone
        // and the next cell is tried.
        if ((!wasTargetMatched && isTargetMatched) || freeAfter <= matchedBefore) {
            target->SwapChipsSilently(*cell);
            return false;
        }
        _swaps.emplace_back(target, cell);
        return true;
    });
}

ShuffleAttempt::Cell ShuffleAttempt::FindCenter(const Match& match) const
{
    Cell center;
    float shortest = 0;
    // The centre has the smallest sum of distances to the others: in a row of three the ends have
    // 1 + 2 = 3 and the middle has 1 + 1 = 2. Cells that may not swap are passed over but still
    // count in the distances. On a tie the earlier one stays.
    for (const auto position : match.GetPositions()) {
        const auto cell = _services.Grid.GetCell(position);
        if (!cell || !CanBeSwappedByShuffle(*cell))
            continue;
        float distance = 0;
        for (const auto other : match.GetPositions())
            distance += Engine::Vector2(other - position).Length();
        if (!center || distance < shortest) {
            center = cell;
            shortest = distance;
        }
    }
    return center;
}

// Cells that must stay without moves

ShuffleAttempt::Cells ShuffleAttempt::FindBadNoMoveCells() const
{
    // Without such cells the collecting of all moves is saved.
    if (_noMoveCells.empty())
        return {};
    const auto moves = FindMatchingMoves(_services.Actions);
    Cells cells;
    std::ranges::copy_if(_noMoveCells, std::back_inserter(cells), [&moves](const Cell& cell) {
        return std::ranges::any_of(moves, [&cell](const auto& move) { return Concerns(*move, *cell); });
    });
    return cells;
}

/// Where the chips lie that the cell's moves would match, but for those that must stay there.
ShuffleAttempt::Cells ShuffleAttempt::FindMoveCells(const CellComponent& noMoveCell) const
{
    // A cell that serves several moves is listed more than once and is then tried again.
    Cells cells;
    for (const auto& move : FindMatchingMoves(_services.Actions))
        if (Concerns(*move, noMoveCell))
            for (const auto* match : { &move->SourceMatch, &move->TargetMatch })
                for (const auto& chip : move->FindChips(*match))
                    if (CanBeSwappedByShuffle(*chip->GetCell()))
                        cells.push_back(chip->GetCell());
    return cells;
}

bool ShuffleAttempt::RemoveMovesFromNoMoveCells()
{
    auto order = MakeOrder();
    // An accepted swap lowers the number of bad cells, and they are collected anew after it, so
    // the loop comes to an end.
    for (auto badCells = FindBadNoMoveCells(); !badCells.empty(); badCells = FindBadNoMoveCells()) {
        bool isBetter = false;
        for (int pass = 0; pass < PassesWithoutSwap && !isBetter; ++pass)
            isBetter = std::ranges::any_of(
                badCells, [&](const Cell& cell) { return TakeMoveFrom(*cell, badCells.size(), order); });
        if (!isBetter) {
            Engine::Log::Error(
                "Didn't find any swap to decrease amount of no_move_cells with moves", &_services.Matches);
            return false;
        }
    }
    return true;
}

bool ShuffleAttempt::TakeMoveFrom(const CellComponent& noMoveCell, size_t badCellsCount, Order& order)
{
    const auto moveCells = FindMoveCells(noMoveCell);
    return std::ranges::any_of(moveCells, [&](const Cell& moveCell) {
        const auto isCandidate = [&](const Cell& cell) {
            return !cell->IsEmpty() && std::ranges::find(moveCells, cell) == moveCells.end() &&
                !HasColorOf(*moveCell, *cell) && IsSwapValid(*moveCell, *cell);
        };
        return VisitAtRandom(order, isCandidate, [&](const Cell& cell) {
            moveCell->SwapChipsSilently(*cell);
            // With 3 bad cells before, a swap that leaves 2 is kept and one that leaves 3 is
            // undone. It must not leave a ready match either, since RemoveExistingMatches has
            // already run and is not repeated.
            if (FindBadNoMoveCells().size() < badCellsCount && !_services.Matches.CreateProbe()->HasMatches()) {
                _swaps.emplace_back(moveCell, cell);
                return true;
            }
            moveCell->SwapChipsSilently(*cell);
            return false;
        });
    });
}

// New moves

/// One move is enough; more would be nicer.
bool ShuffleAttempt::CreateMoves(int count, bool useNoMoveCells)
{
    int made = 0;
    // The nesting grows only when a round makes nothing, so single swaps are used up before longer
    // chains are tried. The loop ends with enough moves or beyond HighestNesting.
    for (int nesting = 1; made < count;) {
        if (const int more = CreateMove(nesting, useNoMoveCells); more > 0)
            made += more;
        else if (++nesting > _services.HighestNesting)
            break;
    }
    return made > 0;
}

/// Swaps without effect stay, so that each test meets another board, but none that leaves a match or a forbidden move.
int ShuffleAttempt::CreateMove(int nesting, bool useNoMoveCells)
{
    // Two orders are needed because VisitAtRandom shuffles the one it gets: the inner visit would
    // otherwise reorder the list that the outer one is walking through.
    auto outerOrder = MakeOrder();
    auto innerOrder = MakeOrder();
    const int before = CountActions();
    int made = 0;
    const auto isUsable = [&](const Cell& cell) { return !cell->IsEmpty() && (useNoMoveCells || !IsNoMoveCell(cell)); };
    // This is stricter than HasMatch: three alike in a line are refused even while something holds
    // them.
    const auto looksMatched = [this](const Cell& cell) {
        return _services.Matches.LooksLikeMatch(cell->GetGridPosition(), GridArea::CurrentZone);
    };
    VisitAtRandom(outerOrder, isUsable, [&](const Cell& from) {
        const auto isCandidate = [&](const Cell& cell) {
            return isUsable(cell) && cell != from && !HasColorOf(*cell, *from) && IsSwapValid(*from, *cell);
        };
        return VisitAtRandom(innerOrder, isCandidate, [&](const Cell& cell) {
            from->SwapChipsSilently(*cell);
            // Looking at the two swapped cells is enough, as a new match must contain a chip that
            // has moved and the older ones were removed before.
            if (looksMatched(from) || looksMatched(cell) || (!useNoMoveCells && !AreNoMoveCellsValid())) {
                from->SwapChipsSilently(*cell);
                return false;
            }
            _swaps.emplace_back(from, cell);
            made = CountActions() - before;
            // Another swap is added on top of this one. Each level takes 2 off: nesting 1 stops
            // here, 2 and 3 allow one more swap, and 4 allows up to two.
            if (made <= 0 && nesting > 1)
                made = CreateMove(nesting - 2, useNoMoveCells);
            // The swap leaves only the list, not the board. Deeper calls that made nothing have
            // removed their own entries, so the last entry is this one.
            if (made <= 0)
                _swaps.pop_back();
            return made > 0;
        });
    });
    return std::max(made, 0);
}

// Questions

bool ShuffleAttempt::IsNoMoveCell(const Cell& cell) const
{
    return std::ranges::find(_noMoveCells, cell) != _noMoveCells.end();
}

bool ShuffleAttempt::HasColorOf(const CellComponent& colored, const CellComponent& cell) const
{
    return _services.Matches.IsMatchable(colored.GetChip(), cell.GetChip());
}

bool ShuffleAttempt::IsSwapValid(const CellComponent& first, const CellComponent& second) const
{
    // Neither chip may return to the cell where it lay at the start. This must be asked before the
    // swap, while each chip is still in its old cell.
    return second.GetChip() != GetInitialChip(first) && first.GetChip() != GetInitialChip(second);
}

Engine::Ref<ChipComponent> ShuffleAttempt::GetInitialChip(const CellComponent& cell) const
{
    const auto found = std::ranges::find_if(_initialChips, [&](const auto& each) { return each.first == &cell; });
    // A cell that was not noted gives null, which no chip equals, so it does not stand in the way
    // of a swap.
    return found == _initialChips.end() ? nullptr : found->second;
}

// The size becomes an int so that differences can go below zero when a swap costs moves.
int ShuffleAttempt::CountActions() const { return int(_services.Actions.CollectPlayerActions().size()); }

ShuffleAttempt::Order ShuffleAttempt::MakeOrder() const
{
    // The numbers are indices into _swappableCells, which must keep its order while they are in
    // use; MoveEveryChip shuffles it before any order is made.
    Order order(_swappableCells.size());
    std::iota(order.begin(), order.end(), 0);
    return order;
}

/// A board that no swap can help must not stop the game: after enough tests the attempt gives up.
bool ShuffleAttempt::VisitAtRandom(
    Order& order, const std::function<bool(const Cell&)>& isAccepted, const std::function<bool(const Cell&)>& visitor)
{
    Core::RandomUtils::RandomShuffle(order, _services.Random);
    for (const int index : order) {
        const auto& cell = _swappableCells[size_t(index)];
        if (!isAccepted(cell))
            continue;
        // This is asked only for accepted cells, right before the costly visit. The caller gets
        // the same false as when no cell has helped.
        if (IsTired())
            return false;
        if (visitor(cell))
            return true;
    }
    return false;
}

}
