#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {

/// A finger, or the mouse with its button down. Points are those of the screen.
struct Pointer {
    int Id = 0;
    Vector2 Position;
    Vector2 PressPosition;
    double PressTime = 0; ///< by the clock of Pointers
};

}
