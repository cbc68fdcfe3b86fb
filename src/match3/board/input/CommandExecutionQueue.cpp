#include "match3/board/input/CommandExecutionQueue.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CommandExecutionQueue);

void CommandExecutionQueue::ExecuteCommand(std::shared_ptr<ICommand> command)
{
    _commands.push(std::move(command));
    if (_isStarting || _execution.IsRunning())
        return;
    _isStarting = true; // a command may send another in its first step
    _execution = Start(ExecuteAll());
    _isStarting = false;
}

Engine::Routine CommandExecutionQueue::ExecuteAll()
{
    while (!_commands.empty()) {
        const auto command = std::move(_commands.front());
        _commands.pop();
        try {
            co_await command->Execute();
        } catch (...) {
            Engine::Log::CurrentException(this); // the player's next commands must still run
        }
    }
}

}
