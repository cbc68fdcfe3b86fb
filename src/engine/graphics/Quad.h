#pragma once

#include "engine/Rect.h"

#include <array>

namespace Morvane::Engine {

/// Four corners: bottom left, top left, top right, bottom right.
struct Quad {
    constexpr Quad() = default;
    constexpr Quad(const Rect& rect)
        : Corners { rect.GetMin(), { rect.X, rect.GetYMax() }, rect.GetMax(), { rect.GetXMax(), rect.Y } }
    {
    }

    constexpr bool operator==(const Quad&) const = default;

    constexpr Vector2& operator[](size_t corner) { return Corners[corner]; }
    constexpr Vector2 operator[](size_t corner) const { return Corners[corner]; }
    constexpr Vector2 GetCenter() const { return (Corners[0] + Corners[2]) / 2; }

    /// The point at these fractions from the bottom left corner; they may lie outside 0 and 1.
    constexpr Vector2 At(Vector2 place) const
    {
        const Vector2 bottom = Corners[0] + (Corners[3] - Corners[0]) * place.X;
        const Vector2 top = Corners[1] + (Corners[2] - Corners[1]) * place.X;
        return bottom + (top - bottom) * place.Y;
    }

    std::array<Vector2, 4> Corners;
};

}
