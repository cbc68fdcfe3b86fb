/*
 * Completes the step when the cell named in the asset gets a single tap. GetGesture supplies both
 * the input target and the subscription, so the gesture let through is the one listened to.
 */
#include "match3/tutorial/steps/WaitForInputOnCell.h"

#include "engine/input/TapGesture.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/input/CellTouchController.h"
#include "match3/tutorial/presenters/TutorialHighlightCellsPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForInputOnCell);

void WaitForInputOnCell::InjectDependencies(Core::DependencyContainer& container)
{
    BaseWaitingTutorialAction::InjectDependencies(container);
    container.Resolve(_grid);
}

BaseTutorialAction::Targets WaitForInputOnCell::GetInputTargets() const { return { GetGesture() }; }

Engine::Ref<Engine::TapGesture> WaitForInputOnCell::GetGesture() const
{
    // Each missing link leads to null: no grid, no cell at the coordinates, or a cell without a
    // touch controller.
    const auto cell = _grid ? _grid->GetCell(GetAsset().GetCellCoordinates()) : nullptr;
    const auto touch = cell ? cell->GetTouchController() : nullptr;
    return touch ? touch->GetSingleTapGesture() : nullptr;
}

void WaitForInputOnCell::OnEnterInternal()
{
    const auto gesture = GetGesture();
    // Without a gesture no tap could complete the step and the tutorial would be stuck, so it
    // finishes before the base entry.
    if (!gesture)
        return Finish();
    BaseWaitingTutorialAction::OnEnterInternal();
    gesture->Tapped.Add(WhileEntered(this), &WaitForInputOnCell::OnActionCompleted);
}

void WaitForInputOnCell::InitializePresenters()
{
    BaseWaitingTutorialAction::InitializePresenters();
    AddPresenter<TutorialHighlightCellsPresenter>(std::vector { GetAsset().GetCellCoordinates() });
}

}
