#pragma once

#include "engine/Ref.h"
#include "match3/board/Direction.h"
#include "match3/board/input/ICommand.h"

namespace Morvane::Match3 {

class GridSystem;
class MovesSystem;

/// Moves whatever chip stands at the position when the command's turn has come.
class MoveChipCommand final : public ICommand {
public:
    MoveChipCommand(GridSystem& grid, MovesSystem& moves, Engine::Vector2Int position, Direction direction);

    Engine::Routine Execute() override;

private:
    Engine::Ref<GridSystem> _grid;
    Engine::Ref<MovesSystem> _moves;
    Engine::Vector2Int _position;
    Direction _direction;
};

}
