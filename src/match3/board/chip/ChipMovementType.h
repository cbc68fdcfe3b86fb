/*
 * Lists five ways for a chip to move, each with a fixed number.
 */
#pragma once

namespace Morvane::Match3 {

enum class ChipMovementType { Immediate = 0, Falling = 1, Moving = 2, Teleportation = 3, Glove = 4 };

}
