/*
 * Turns each double tap on a cell into a command for the shared queue.
 */
#include "match3/board/input/DoubleTapInput.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/input/CommandExecutionQueue.h"
#include "match3/board/input/DoubleTapCommand.h"

namespace Morvane::Match3 {

REGISTER_TYPE(DoubleTapInput);

void DoubleTapInput::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves the grid, which it needs to reach the cells once enabled.
    BaseInputComponent::InjectDependencies(container);
    container.Resolve(_commands);
}

void DoubleTapInput::Listen(ICellPresenter& presenter)
{
    presenter.CellDoubleTapped.Add(WhileEnabled(this), &DoubleTapInput::OnCellDoubleTapped);
}

void DoubleTapInput::OnCellDoubleTapped(CellComponent& cell)
{
    // The command gets the cell and not its chip, which may change while the command waits.
    _commands->ExecuteCommand(std::make_shared<DoubleTapCommand>(cell));
}

}
