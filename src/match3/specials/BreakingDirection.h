/*
 * Turns the direction of a ray into a step of one cell, with y growing upwards: Down from (3, 5)
 * leads to (3, 4).
 */
#pragma once

#include "engine/Vector.h"

namespace Morvane::Match3 {

/// Where the ray of a line breaker goes.
enum class BreakingDirection { Right = 0, Down = 1, Left = 2, Up = 3 };

constexpr Engine::Vector2Int GetStep(BreakingDirection direction)
{
    switch (direction) {
    case BreakingDirection::Right:
        return { 1, 0 };
    case BreakingDirection::Down:
        return { 0, -1 };
    case BreakingDirection::Left:
        return { -1, 0 };
    case BreakingDirection::Up:
        return { 0, 1 };
    }
    return {};
}

}
