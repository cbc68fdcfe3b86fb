#pragma once

namespace Morvane::Match3 {

/// Who listens to the movement of chips into a cell.
enum class MovementHandlerType { Matching = 0, ChipWayout = 1, Falling = 2, Moving = 3, Glove = 4 };

}
