#pragma once

#include <string>

namespace Morvane::Engine {

/// Ends the program after this frame, as if the player had closed its window.
void QuitProgram();

/// What keeps the game from going on; the player reads it when the window has gone.
inline std::string QuitReason;

}
