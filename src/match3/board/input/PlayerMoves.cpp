/*
 * Turns a swipe vector into a direction and sends the move one of two ways. With the glove in hand
 * the swap is requested at once, past the queue; otherwise a command waits its turn.
 */
#include "match3/board/input/PlayerMoves.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/input/CommandExecutionQueue.h"
#include "match3/board/input/MoveChipCommand.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/specials/IGlove.h"

namespace Morvane::Match3 {

void PlayerMoves::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_grid, _moves, _glove, _commands);
}

void PlayerMoves::Move(CellComponent& cell, Engine::Vector2 way)
{
    const auto direction = _moves->CalculateMoveDirection(way);
    if (direction == Direction::None)
        return;
    // Asked at the time of the swipe, so commands already queued stay ordinary moves.
    if (_glove->IsInHand())
        _glove->SwapChips(cell, direction);
    else
        _commands->ExecuteCommand(
            std::make_shared<MoveChipCommand>(*_grid, *_moves, cell.GetGridPosition(), direction));
}

}
