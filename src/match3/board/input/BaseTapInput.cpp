/*
 * Holds one selected chip with its cell, listens for hits on that chip, and keeps the marker in
 * step.
 */
#include "match3/board/input/BaseTapInput.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/input/ChipSelectionPresenter.h"

#include <utility>

namespace Morvane::Match3 {

void BaseTapInput::Describe(Engine::TypeBuilder<BaseTapInput>& type)
{
    type.Field("_selectionPresenter", &BaseTapInput::_selectionPresenter);
}

void BaseTapInput::Select(CellComponent& cell)
{
    const auto chip = cell.GetChip();
    if (!chip || !chip->GetStatus().CanBeMoved())
        return;
    _selectedCell = cell;
    _selectedChip = chip;
    // Paired with the removal in Deselect(), so a selection must be ended before the next one
    // starts.
    chip->Impacts.Impacted.Add(this, &BaseTapInput::Deselect);
    _selectionPresenter->SetEnabled(cell);
}

void BaseTapInput::Deselect()
{
    if (!_selectedCell)
        return;
    // Cleared first, so that a nested call returns at the check above.
    _selectedCell = nullptr;
    if (const auto chip = std::exchange(_selectedChip, nullptr))
        chip->Impacts.Impacted.Remove(this, &BaseTapInput::Deselect);
    _selectionPresenter->SetDisabled();
    _selectionPresenter->GetTransform().SetPosition(GetTransform().GetPosition());
}

void BaseTapInput::OnSwitched(bool isOn)
{
    Deselect();
    // Deselect() leaves the marker alone when nothing was selected, so it is hidden here in any
    // case.
    if (isOn)
        _selectionPresenter->SetDisabled();
}

}
