#pragma once

#include <optional>

namespace Morvane::Engine {
struct Pointer;
}

namespace Morvane::Game {

/// A way across the screen.
enum class SwipeSide {
    Up = 0,
    Right = 1,
    Down = 2,
    Left = 3,
    BottomLeft2TopRight = 4,
    TopLeft2BottomRight = 5,
    TopRight2BottomLeft = 6,
    BottomRight2TopLeft = 7
};

namespace SwipeSideUtils {

    /// Degrees from the right, counted upwards, from -180 to 180. Each side takes a quarter, its ends included:
    /// slanting ways are right for two or three of them.
    bool IsRightAngle(float angle, SwipeSide side);
    /// Where a finger went that has just been lifted; nothing when it went less far than `minDistance`, in points of
    /// the screen.
    std::optional<float> GetAngle(const Engine::Pointer& released, float minDistance);

}

}
