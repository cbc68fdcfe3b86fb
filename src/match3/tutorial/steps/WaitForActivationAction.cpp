/*
 * Fills in the lesson on setting off a chip: which taps get through, which collected action is the
 * taught one, and what is shown. All three go by the activation cell coordinate in the asset, so
 * the cell that takes the tap, the chip that is matched and the highlight agree. Entry, waiting
 * and exit are left to TaughtMoveAction.
 */
#include "match3/tutorial/steps/WaitForActivationAction.h"

#include "engine/input/TapGesture.h"
#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/tutorial/HighlightedCells.h"
#include "match3/tutorial/presenters/TutorialHighlightCellsPresenter.h"
#include "match3/tutorial/presenters/TutorialMoveSuggestionPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForActivationAction);

/// Special chips may answer to a single or a double tap, and the latter needs both gestures.
BaseTutorialAction::Targets WaitForActivationAction::GetInputTargets() const
{
    // A missing cell or touch controller gives an empty list, not null targets.
    const auto cell = GetGrid().GetCell(GetAsset().GetActivationCellCoordinate());
    if (!cell || !cell->GetTouchController())
        return {};
    const auto& touch = *cell->GetTouchController();
    return { touch.GetSingleTapGesture(), touch.GetDoubleTapGesture() };
}

bool WaitForActivationAction::IsTaught(const PlayerAction& action) const
{
    const auto* activation = dynamic_cast<const ChipActivationPlayerAction*>(&action);
    // Each link may be missing: an action of another type, without a chip, or with a chip in no
    // cell isn't the taught one. With the activation cell at (3, 4), a chip at (3, 5) is passed
    // over too.
    const auto chip = activation ? activation->GetChip() : nullptr;
    const auto cell = chip ? chip->GetContainerCell() : nullptr;
    return cell && cell->GetGridPosition() == GetAsset().GetActivationCellCoordinate();
}

void WaitForActivationAction::InitializePresenters()
{
    BaseWaitingTutorialAction::InitializePresenters();
    // This is a copy, so adding the activation cell leaves the asset's list as it is, and the
    // asset needn't name that cell twice.
    auto cells = GetAsset().GetHighlightingCellsCoordinates();
    cells.push_back(GetAsset().GetActivationCellCoordinate());
    AddPresenter<TutorialHighlightCellsPresenter>(CollectHighlightedCells(GetGrid(), std::move(cells), nullptr));
    AddPresenter<TutorialMoveSuggestionPresenter>(
        GetTaughtAction(), TutorialMoveSuggestionPresenter::AnimationType::Activation);
}

}
