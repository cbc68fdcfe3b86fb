/*
 * Calculates with upright rectangles: bounds, moves, scales and converts them, and measures how
 * far two must move apart. CreateBoundingRect grows a rectangle point by point through
 * GetEncapsulated; WorldToScreen, ScreenToWorld and GetScreenBoundingRect feed it converted
 * corners, since those may come out turned. GetDisplacementDistance builds the shared area and
 * measures it with ClosestPointInDirection. No function keeps state or changes its arguments.
 */
#include "core/util/RectUtils.h"

#include "engine/Error.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Core::RectUtils {

namespace {

    // Converts the corners one by one, at depth 0, and puts an upright rectangle around them. With
    // a turned camera the result can therefore be larger than the converted shape.
    template <class Convert>
    Rect Turn(const Rect& rect, const Convert& convert)
    {
        auto corners = GetCorners(rect);
        for (auto& corner : corners)
            corner = convert(Engine::Vector3(corner, 0)).Flat();
        return CreateBoundingRect(corners);
    }

    /// Moves a stretch of that length so that it lies in the outer one; gives its new beginning.
    float MoveInto(float start, float length, float outerStart, float outerEnd)
    {
        // The length must not exceed the outer one, or the result begins before outerStart. A
        // start of 8 with length 4 in 0 to 10: the end 12 is cut to 10, which gives 6.
        return std::min(std::max(start, outerStart) + length, outerEnd) - length;
    }

}

std::array<Vector2, 4> GetCorners(const Rect& rect)
{
    return { { rect.GetMin(), { rect.GetXMax(), rect.Y }, rect.GetMax(), { rect.X, rect.GetYMax() } } };
}

Rect WithCenter(const Rect& rect, Vector2 center) { return Rect::Around(center, rect.GetSize()); }

Rect Translate(const Rect& rect, Vector2 way) { return WithCenter(rect, rect.GetCenter() + way); }

Rect ToRect(const Bounds& bounds) { return Rect::Between(bounds.GetMin().Flat(), bounds.GetMax().Flat()); }

Bounds ToBounds(const Rect& rect) { return { { rect.GetCenter(), 0 }, { rect.GetSize() / 2, 0 } }; }

Rect GetEncapsulated(const Rect& rect, Vector2 point) { return GetEncapsulated(rect, Rect { point.X, point.Y, 0, 0 }); }

Rect GetEncapsulated(const Rect& rect, const Rect& other)
{
    return Rect::Between({ std::min(rect.X, other.X), std::min(rect.Y, other.Y) },
        { std::max(rect.GetXMax(), other.GetXMax()), std::max(rect.GetYMax(), other.GetYMax()) });
}

Rect CreateBoundingRect(std::span<const Vector2> points)
{
    if (points.empty())
        return {};
    // Begins at the first point: an empty rectangle at the origin would pull the origin into the
    // result.
    Rect bounding { points[0].X, points[0].Y, 0, 0 };
    for (const auto& point : points)
        bounding = GetEncapsulated(bounding, point);
    return bounding;
}

bool Contains(const Rect& rect, const Rect& other)
{
    return std::ranges::all_of(GetCorners(other), [&](Vector2 corner) { return rect.Contains(corner); });
}

bool IsSnappedTo(const Rect& rect, const Rect& other, float accuracy)
{
    return std::abs(rect.X - other.GetXMax()) <= accuracy || std::abs(rect.Y - other.GetYMax()) <= accuracy ||
        std::abs(rect.GetXMax() - other.X) <= accuracy || std::abs(rect.GetYMax() - other.Y) <= accuracy;
}

bool Overlaps(const Rect& rect, const Rect& other, int decimals)
{
    if (decimals < 0 || decimals > 15)
        throw Engine::ArgumentOutOfRangeError("Edges can be rounded to 0 to 15 decimals", "decimals");
    const double factor = std::pow(10, decimals);
    const auto round = [factor](float edge) { return std::nearbyint(edge * factor) / factor; };
    // The comparisons are strict, so edges that only touch after rounding are no overlap: with 1
    // decimal, 1.04 and 1 both become 1.
    return round(other.GetXMax()) > round(rect.X) && round(other.X) < round(rect.GetXMax()) &&
        round(other.GetYMax()) > round(rect.Y) && round(other.Y) < round(rect.GetYMax());
}

Rect ScaleSizeBy(const Rect& rect, Vector2 scale, Vector2 pivot)
{
    // The pivot stays in place: with pivot 1 and scale 2, a side from 0 to 4 becomes one from -1
    // to 7.
    return Rect::Between((rect.GetMin() - pivot) * scale + pivot, (rect.GetMax() - pivot) * scale + pivot);
}

Rect ScaleSizeBy(const Rect& rect, Vector2 scale) { return ScaleSizeBy(rect, scale, rect.GetCenter()); }

Rect WorldToScreen(const Rect& world, const Engine::Camera& camera)
{
    return Turn(world, [&](Engine::Vector3 point) { return camera.WorldToScreen(point); });
}

Rect ScreenToWorld(const Rect& screen, const Engine::Camera& camera)
{
    return Turn(screen, [&](Engine::Vector3 point) { return camera.ScreenToWorld(point); });
}

Rect GetWorldViewportRect(const Engine::Camera& camera, float distance)
{
    return Rect::Between(
        camera.ViewportToWorld({ 0, 0, distance }).Flat(), camera.ViewportToWorld({ 1, 1, distance }).Flat());
}

Rect GetScreenBoundingRect(const Engine::RectTransform& transform, const Engine::Camera& camera)
{
    std::array<Vector2, 4> corners;
    std::ranges::transform(transform.GetWorldCorners(), corners.begin(),
        [&](const Engine::Vector3& corner) { return camera.WorldToScreen(corner).Flat(); });
    return CreateBoundingRect(corners);
}

Vector2 ClosestPointInDirection(const Rect& rect, Vector2 direction)
{
    const Vector2 way = Engine::Vector3(direction, 0).Normalized().Flat();
    const float halfDiagonal = rect.GetSize().Length() / 2;
    // This point lies on the circle through the corners, so it passes the rectangle along one axis
    // at most. For 8 by 6 around the origin and a way to the right it is (5, 0), clamped to (4,
    // 0); reach is 5, and 5 * (5 - 1) / 5 ends at the edge, 4.
    const Vector2 point = rect.GetCenter() + way * halfDiagonal;
    const Vector2 inside { std::clamp(point.X, rect.X, std::max(rect.X, rect.GetXMax())),
        std::clamp(point.Y, rect.Y, std::max(rect.Y, rect.GetYMax())) };
    const Vector2 outwards = Engine::Vector3(point - inside, 0).Normalized().Flat();
    const float reach = ((point - rect.GetCenter()) * outwards).Length();
    // Nothing was clamped away: the way runs through a corner, or the rectangle has no size. The
    // division below would be by 0.
    if (reach == 0)
        return point;
    return rect.GetCenter() + way * (halfDiagonal * (reach - (point - inside).Length()) / reach);
}

float GetDisplacementDistance(const Rect& rect, const Rect& other, Vector2 direction)
{
    Rect shared;
    const bool isOtherInside = Contains(rect, other);
    // Asked before the overlap, because the inner rectangle's own area would be too short a way.
    // Outer 0 to 10, inner 2 to 4, to the right: the shared stretch is 0 to 4, as the outer one
    // must move by 4 to leave the inner one behind.
    if (isOtherInside || Contains(other, rect)) {
        const Rect& inner = isOtherInside ? other : rect;
        const Rect& outer = isOtherInside ? rect : other;
        const Vector2 from { direction.X < 0 ? outer.GetXMax() : outer.X, direction.Y < 0 ? outer.GetYMax() : outer.Y };
        const Vector2 to { direction.X < 0 ? inner.X : inner.GetXMax(), direction.Y < 0 ? inner.Y : inner.GetYMax() };
        shared = CreateBoundingRect(std::array { from, to });
    } else if (rect.Overlaps(other)) {
        shared = Rect::Between({ std::max(rect.X, other.X), std::max(rect.Y, other.Y) },
            { std::min(rect.GetXMax(), other.GetXMax()), std::min(rect.GetYMax(), other.GetYMax()) });
    }
    // From the centre to the edge is half of the way across. Without contact, shared is still
    // empty and gives 0.
    return 2 * (ClosestPointInDirection(shared, direction) - shared.GetCenter()).Length();
}

Rect GetIncapsulated(const Rect& rect, const Rect& outer)
{
    // Cut first, because MoveInto needs a length that fits.
    const Vector2 size { std::min(rect.Width, outer.Width), std::min(rect.Height, outer.Height) };
    return { MoveInto(rect.X, size.X, outer.X, outer.GetXMax()), MoveInto(rect.Y, size.Y, outer.Y, outer.GetYMax()),
        size.X, size.Y };
}

Bounds GetIncapsulated(const Bounds& bounds, const Bounds& outer)
{
    Bounds moved;
    for (float Engine::Vector3::* axis : { &Engine::Vector3::X, &Engine::Vector3::Y, &Engine::Vector3::Z }) {
        // Each axis is treated like a side of a rectangle: from centre and half size to start and
        // length, and back.
        const float half = std::min(bounds.Extents.*axis, outer.Extents.*axis);
        moved.Extents.*axis = half;
        moved.Center.*axis =
            MoveInto(bounds.Center.*axis - half, 2 * half, outer.GetMin().*axis, outer.GetMax().*axis) + half;
    }
    return moved;
}

}
