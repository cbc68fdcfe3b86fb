#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"
#include "match3/board/input/ICommand.h"

#include <memory>
#include <queue>

namespace Morvane::Match3 {

/// Runs the player's commands one at a time, in the order in which they arrived. It does not wait for the board to
/// settle between them.
class CommandExecutionQueue final : public Core::BaseBehaviour {
public:
    void ExecuteCommand(std::shared_ptr<ICommand> command);
    /// No command waits or runs.
    bool IsIdle() const { return _commands.empty() && !_execution.IsRunning(); }

private:
    void OnDisabled() override { Stop(_execution); }
    Engine::Routine ExecuteAll();

    std::queue<std::shared_ptr<ICommand>> _commands;
    Engine::RoutineHandle _execution;
    bool _isStarting = false;
};

}
