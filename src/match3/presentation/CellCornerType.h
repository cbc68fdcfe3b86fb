#pragma once

#include "engine/Vector.h"

#include <array>
#include <utility>

namespace Morvane::Match3 {

/// At which corners of painted cells a piece of a frame stands; any of them together.
enum class CellCornerType { TopLeft = 1, TopRight = 2, BottomRight = 4, BottomLeft = 8 };

constexpr CellCornerType operator|(CellCornerType first, CellCornerType second)
{
    return CellCornerType(int(first) | int(second));
}
constexpr CellCornerType operator&(CellCornerType first, CellCornerType second)
{
    return CellCornerType(int(first) & int(second));
}
constexpr CellCornerType operator~(CellCornerType corners) { return CellCornerType(~int(corners)); }

/// Content may set every bit of a number.
constexpr CellCornerType ResetUnusedBits(CellCornerType corners) { return CellCornerType(int(corners) & 15); }

/// Pieces are counted by the cell whose lower left corner they stand at.
inline constexpr std::array<std::pair<CellCornerType, Engine::Vector2Int>, 4> CellCorners { {
    { CellCornerType::TopLeft, { 0, 1 } },
    { CellCornerType::TopRight, { 1, 1 } },
    { CellCornerType::BottomRight, { 1, 0 } },
    { CellCornerType::BottomLeft, { 0, 0 } },
} };

}
