/*
 * Passes a queued double tap on to a chip's view.
 */
#include "match3/board/input/DoubleTapCommand.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

namespace Morvane::Match3 {

DoubleTapCommand::DoubleTapCommand(CellComponent& cell)
    : _cell(cell)
{
}

Engine::Routine DoubleTapCommand::Execute()
{
    // Looked up only now; without a cell, chip or presenter the command ends with no effect.
    const auto chip = _cell ? _cell->GetChip() : nullptr;
    if (chip && chip->GetPresenter())
        chip->GetPresenter()->OnDoubleTapped();
    co_return;
}

}
