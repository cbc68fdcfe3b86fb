#pragma once

#include "engine/Vector.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace Morvane::Match3 {

/// A step on the grid: x grows to the right, y upwards. Layouts and saves hold the number.
enum class Direction : int32_t {
    None = 0,
    Up = 1,
    Down = 2,
    Left = 3,
    Right = 4,
    UpLeft = 5,
    UpRight = 6,
    DownLeft = 7,
    DownRight = 8,
};

namespace Detail {

    /// One direction's offset, and where it points after so many eighths of a turn clockwise.
    struct DirectionRow {
        Engine::Vector2Int Offset;
        Direction Turned[8];
    };
    extern const std::array<DirectionRow, 9> DirectionRows;
    [[noreturn]] void ThrowUnknownDirection();

    inline const DirectionRow& GetRow(Direction direction)
    {
        if (size_t(direction) >= DirectionRows.size())
            ThrowUnknownDirection();
        return DirectionRows[size_t(direction)];
    }

}

/// The grid offset of one step; (0, 0) for `None`.
inline Engine::Vector2Int GetOffset(Direction direction) { return Detail::GetRow(direction).Offset; }

/// Turns as seen on the board. `None` stays `None`.
inline Direction Rotate45CW(Direction direction) { return Detail::GetRow(direction).Turned[1]; }
inline Direction Rotate45CCW(Direction direction) { return Detail::GetRow(direction).Turned[7]; }
inline Direction Rotate90CW(Direction direction) { return Detail::GetRow(direction).Turned[2]; }
inline Direction Rotate90CCW(Direction direction) { return Detail::GetRow(direction).Turned[6]; }
inline Direction GetMirrored(Direction direction) { return Detail::GetRow(direction).Turned[4]; }

/// The direction with exactly this offset; throws for anything but the eight neighbours.
Direction GetDirection(Engine::Vector2Int offset);

/// The start and its successive quarter turns: four directions, or `None` alone.
std::vector<Direction> GetQuarterTurnsCW(Direction start);
std::vector<Direction> GetQuarterTurnsCCW(Direction start);

/// The first of up, right, down, left whose axis is at most `detectionAngle` degrees away; `None` when none is.
Direction CalculateNearestAxis(Engine::Vector2 vector, float detectionAngle);

}
