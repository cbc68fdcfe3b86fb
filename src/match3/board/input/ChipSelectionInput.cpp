#include "match3/board/input/ChipSelectionInput.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/ICellPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipSelectionInput);

void ChipSelectionInput::Listen(ICellPresenter& presenter)
{
    presenter.CellLongTapped.Add(this, &ChipSelectionInput::OnCellLongTapped);
    presenter.CellSwiped.Add(this, &ChipSelectionInput::OnCellSwiped);
}

void ChipSelectionInput::StopListening(ICellPresenter& presenter)
{
    presenter.CellLongTapped.Remove(this, &ChipSelectionInput::OnCellLongTapped);
    presenter.CellSwiped.Remove(this, &ChipSelectionInput::OnCellSwiped);
}

void ChipSelectionInput::OnCellLongTapped(CellComponent& cell)
{
    Deselect();
    Select(cell);
}

}
