#pragma once

namespace Morvane::Engine {

/// Ends the program after this frame, as if the player had closed its window.
void QuitProgram();

}
