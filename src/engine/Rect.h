#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {

class CloneMap;
class ContentReader;
class ContentValue;
template <class T>
struct FieldValue;

/// An upright rectangle: its smallest corner and its size. Negative sizes stay as they are.
struct Rect {
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    static constexpr Rect Between(Vector2 min, Vector2 max) { return { min.X, min.Y, max.X - min.X, max.Y - min.Y }; }
    static constexpr Rect Around(Vector2 center, Vector2 size)
    {
        return { center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y };
    }

    constexpr bool operator==(const Rect&) const = default;

    constexpr float GetXMax() const { return X + Width; }
    constexpr float GetYMax() const { return Y + Height; }
    constexpr Vector2 GetMin() const { return { X, Y }; }
    constexpr Vector2 GetMax() const { return { GetXMax(), GetYMax() }; }
    constexpr Vector2 GetSize() const { return { Width, Height }; }
    constexpr Vector2 GetCenter() const { return { X + Width / 2, Y + Height / 2 }; }

    /// The greatest edges lie outside.
    constexpr bool Contains(Vector2 point) const
    {
        return point.X >= X && point.X < GetXMax() && point.Y >= Y && point.Y < GetYMax();
    }
    /// Touching edges do not overlap.
    constexpr bool Overlaps(const Rect& other) const
    {
        return other.GetXMax() > X && other.X < GetXMax() && other.GetYMax() > Y && other.Y < GetYMax();
    }
};

/// In content: [x, y, width, height].
template <>
struct FieldValue<Rect> {
    static void Read(Rect& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Rect&, const CloneMap&) { }
};

}
