#pragma once

#include "engine/Vector.h"

#include <algorithm>

namespace Morvane::Engine {

class CloneMap;
class ContentReader;
class ContentValue;
template <class T>
struct FieldValue;

/// A rectangle of whole cells: its smallest corner and its size.
struct RectInt {
    int X = 0;
    int Y = 0;
    int Width = 0;
    int Height = 0;

    static constexpr RectInt Between(Vector2Int min, Vector2Int max)
    {
        return { min.X, min.Y, max.X - min.X, max.Y - min.Y };
    }

    constexpr bool operator==(const RectInt&) const = default;

    constexpr int GetXMax() const { return X + Width; }
    constexpr int GetYMax() const { return Y + Height; }
    constexpr Vector2Int GetMin() const { return { X, Y }; }
    constexpr Vector2Int GetMax() const { return { GetXMax(), GetYMax() }; }
    constexpr Vector2Int GetSize() const { return { Width, Height }; }
    constexpr Vector2 GetCenter() const { return { X + Width / 2.f, Y + Height / 2.f }; }

    /// The greatest edges lie outside.
    constexpr bool Contains(Vector2Int cell) const
    {
        return cell.X >= X && cell.X < GetXMax() && cell.Y >= Y && cell.Y < GetYMax();
    }
    /// Touching edges do not overlap.
    constexpr bool Overlaps(const RectInt& other) const
    {
        return X < other.GetXMax() && other.X < GetXMax() && Y < other.GetYMax() && other.Y < GetYMax();
    }
    /// What lies in both; without any size when they do not overlap.
    constexpr RectInt GetOverlap(const RectInt& other) const
    {
        const Vector2Int min { std::max(X, other.X), std::max(Y, other.Y) };
        return Between(min,
            { std::max(min.X, std::min(GetXMax(), other.GetXMax())),
                std::max(min.Y, std::min(GetYMax(), other.GetYMax())) });
    }
    /// The smallest one around both. One without any width adds nothing.
    constexpr RectInt GetHull(const RectInt& other) const
    {
        if (Width == 0 || other.Width == 0)
            return Width == 0 ? other : *this;
        return Between({ std::min(X, other.X), std::min(Y, other.Y) },
            { std::max(GetXMax(), other.GetXMax()), std::max(GetYMax(), other.GetYMax()) });
    }
};

/// In content: [x, y, width, height].
template <>
struct FieldValue<RectInt> {
    static void Read(RectInt& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(RectInt&, const CloneMap&) { }
};

}
