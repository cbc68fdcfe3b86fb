/*
 * Selects on a long tap and drops the selection on a swipe over any cell it listens to.
 */
#include "match3/board/input/ChipSelectionInput.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/ICellPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSelectionInput);

void ChipSelectionInput::Listen(ICellPresenter& presenter)
{
    presenter.CellLongTapped.Add(WhileEnabled(this), &ChipSelectionInput::OnCellLongTapped);
    presenter.CellSwiped.Add(WhileEnabled(this), &ChipSelectionInput::Deselect);
}

void ChipSelectionInput::OnCellLongTapped(CellComponent& cell)
{
    // Needed even if Select() then refuses the new chip.
    Deselect();
    Select(cell);
}

}
