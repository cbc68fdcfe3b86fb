#pragma once

#include "engine/Ref.h"
#include "match3/board/Direction.h"

namespace Morvane::Core {
class DependencyContainer;
}

namespace Morvane::Match3 {

class CellComponent;
class CommandExecutionQueue;
class GridSystem;
class IGlove;
class MovesSystem;

/// Where the player's moves go: to the glove while it is in the player's hand, else into the command queue.
class PlayerMoves {
public:
    void InjectDependencies(Core::DependencyContainer& container);

    /// Does nothing for a way between two axes.
    void Move(CellComponent& cell, Engine::Vector2 way);
    MovesSystem& GetMovesSystem() const { return *_moves; }

private:
    Engine::Ref<GridSystem> _grid;
    Engine::Ref<MovesSystem> _moves;
    Engine::Ref<IGlove> _glove;
    Engine::Ref<CommandExecutionQueue> _commands;
};

}
