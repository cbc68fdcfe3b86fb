/*
 * Decides whether a player's move is the one a tutorial step teaches, and sets up what points to
 * it on the board. The asset's move coordinates drive this: the first two are the ends a move must
 * join, and the listed cells supply the swipe gestures for input. A move passes the cell check
 * first, then the subclass's check of its kind.
 */
#include "match3/tutorial/steps/WaitForMoveAction.h"

#include "engine/input/DragGesture.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/tutorial/HighlightedCells.h"
#include "match3/tutorial/presenters/TutorialHighlightCellsPresenter.h"
#include "match3/tutorial/presenters/TutorialMoveSuggestionPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForMoveActionMatches);
REGISTER_TYPE(WaitForMoveActionCombination);

bool WaitForMoveActionMatches::IsTaughtKind(const ChipMovePlayerAction& action) const
{
    return !action.IsCombination();
}

bool WaitForMoveActionCombination::IsTaughtKind(const ChipMovePlayerAction& action) const
{
    return action.IsCombination();
}

Engine::Ref<CellComponent> WaitForMoveActionBase::GetCell(size_t index) const
{
    const auto& cells = GetAsset().GetMoveCellsCoordinates();
    // An index past the list gives null, which equals no real cell's address, so with fewer than
    // two coordinates no move is accepted.
    return index < cells.size() ? GetGrid().GetCell(cells[index]) : nullptr;
}

BaseTutorialAction::Targets WaitForMoveActionBase::GetInputTargets() const
{
    Targets targets;
    // Cells that are missing or have no touch controller are left out, so there can be fewer
    // targets than coordinates.
    for (const auto position : GetAsset().GetMoveCellsCoordinates())
        if (const auto cell = GetGrid().GetCell(position); cell && cell->GetTouchController())
            targets.emplace_back(cell->GetTouchController()->GetSwipeGesture());
    return targets;
}

bool WaitForMoveActionBase::IsTaught(const PlayerAction& action) const
{
    const auto* move = dynamic_cast<const ChipMovePlayerAction*>(&action);
    // The cast gives null for other player actions, so this test must come before the cells are
    // read.
    return move && IsMovePossible(*move->Source, *move->Target) && IsTaughtKind(*move);
}

void WaitForMoveActionBase::InitializePresenters()
{
    BaseWaitingTutorialAction::InitializePresenters();
    AddPresenter<TutorialHighlightCellsPresenter>(CollectHighlightedCells(
        GetGrid(), GetAsset().GetHighlightingCellsCoordinates(), GetAsset().GetHighlightChipTag().Get()));
    using Travel = TutorialMoveSuggestionPresenter::Travel;
    // Either direction of the taught move is handled. With A and B listed and a move from B to A,
    // Source is not the first cell, so the hint travels to the source: still from A to B.
    const auto& move = dynamic_cast<const ChipMovePlayerAction&>(*GetTaughtAction());
    AddPresenter<TutorialMoveSuggestionPresenter>(GetTaughtAction(),
        TutorialMoveSuggestionPresenter::AnimationType::Swap,
        move.Source == GetCell(0) ? Travel::ToTarget : Travel::ToSource);
}

bool WaitForMoveActionBase::IsMovePossible(const CellComponent& from, const CellComponent& to) const
{
    const auto first = GetCell(0);
    const auto second = GetCell(1);
    return (first == &from && second == &to) || (first == &to && second == &from);
}

}
