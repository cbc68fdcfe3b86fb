#pragma once

#include "engine/Routine.h"

namespace Morvane::Match3 {

/// Something that the player wants from the board. It looks at the board when its turn has come.
class ICommand {
public:
    virtual ~ICommand() = default;

    /// The next command waits until this has ended.
    virtual Engine::Routine Execute() = 0;
};

}
