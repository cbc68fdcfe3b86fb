/*
 * Measures a finished swipe as an angle and tells whether that angle fits a wanted side. The two
 * functions share one convention, degrees from -180 to 180, so the result of GetAngle can go
 * straight into IsRightAngle.
 */
#include "game/care/train/SwipeSide.h"

#include "engine/Quaternion.h"
#include "engine/input/Pointer.h"

#include <cmath>

namespace Morvane::Game::SwipeSideUtils {

bool IsRightAngle(float angle, SwipeSide side)
{
    const auto isBetween = [angle](float from, float to) { return angle >= from && angle <= to; };
    switch (side) {
    case SwipeSide::Up:
        return isBetween(45, 135);
    case SwipeSide::Right:
        return isBetween(-45, 45);
    case SwipeSide::Down:
        return isBetween(-135, -45);
    case SwipeSide::Left:
        // The angle jumps from 180 to -180 in the middle of this quarter, so it takes two tests:
        // 170 and -170 both fit.
        return angle <= -135 || angle >= 135;
    case SwipeSide::BottomLeft2TopRight:
        return isBetween(0, 90);
    case SwipeSide::TopLeft2BottomRight:
        return isBetween(-90, 0);
    case SwipeSide::TopRight2BottomLeft:
        return isBetween(-180, -90);
    case SwipeSide::BottomRight2TopLeft:
        return isBetween(90, 180);
    }
    return false;
}

std::optional<float> GetAngle(const Engine::Pointer& released, float minDistance)
{
    const auto way = released.Position - released.PressPosition;
    if (way.Length() < minDistance)
        return std::nullopt;
    // A way of 20 to the right and 10 up gives about 27 degrees, which fits Right and
    // BottomLeft2TopRight.
    return std::atan2(way.Y, way.X) / Engine::DegreesToRadians;
}

}
