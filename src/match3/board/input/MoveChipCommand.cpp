/*
 * Carries out a queued move by looking up the cell at a stored grid position.
 */
#include "match3/board/input/MoveChipCommand.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/moving/MovesSystem.h"

namespace Morvane::Match3 {

MoveChipCommand::MoveChipCommand(GridSystem& grid, MovesSystem& moves, Engine::Vector2Int position, Direction direction)
    : _grid(grid)
    , _moves(moves)
    , _position(position)
    , _direction(direction)
{
}

Engine::Routine MoveChipCommand::Execute()
{
    // A position without a cell makes no move.
    if (const auto cell = _grid->GetCell(_position))
        _moves->MakeMove(*cell, _direction);
    // Makes this a coroutine; it never waits itself.
    co_return;
}

}
