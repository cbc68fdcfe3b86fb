#pragma once

#include "engine/Bounds.h"
#include "engine/Rect.h"

#include <array>
#include <span>

namespace Morvane::Engine {
class Camera;
class RectTransform;
}

/// What the game calculates with upright rectangles.
namespace Morvane::Core::RectUtils {

using Engine::Bounds;
using Engine::Rect;
using Engine::Vector2;

/// Lower left, lower right, upper right, upper left.
std::array<Vector2, 4> GetCorners(const Rect& rect);
Rect WithCenter(const Rect& rect, Vector2 center);
Rect Translate(const Rect& rect, Vector2 way);
Rect ToRect(const Bounds& bounds);
Bounds ToBounds(const Rect& rect);

/// The smallest rectangle around both.
Rect GetEncapsulated(const Rect& rect, Vector2 point);
Rect GetEncapsulated(const Rect& rect, const Rect& other);
/// The smallest rectangle around all points; an empty one without any.
Rect CreateBoundingRect(std::span<const Vector2> points);

/// The greatest edges lie outside: a rectangle does not contain itself.
bool Contains(const Rect& rect, const Rect& other);
/// Whether a left edge lies at the other's right edge or a lower edge at the other's upper one, wherever else they are.
bool IsSnappedTo(const Rect& rect, const Rect& other, float accuracy);
/// Compares edges that are rounded to so many decimals, from 0 to 15.
bool Overlaps(const Rect& rect, const Rect& other, int decimals);

Rect ScaleSizeBy(const Rect& rect, Vector2 scale, Vector2 pivot);
Rect ScaleSizeBy(const Rect& rect, Vector2 scale);

Rect WorldToScreen(const Rect& world, const Engine::Camera& camera);
Rect ScreenToWorld(const Rect& screen, const Engine::Camera& camera);
/// The part of the world that the screen shows.
Rect GetWorldViewportRect(const Engine::Camera& camera, float distance);
Rect GetScreenBoundingRect(const Engine::RectTransform& transform, const Engine::Camera& camera);

/// Where the way from the centre in that direction leaves the rectangle.
Vector2 ClosestPointInDirection(const Rect& rect, Vector2 direction);
/// How far two rectangles that touch must move apart in that direction; 0 for those that don't.
float GetDisplacementDistance(const Rect& rect, const Rect& other, Vector2 direction);

/// Made as small as the outer one, where it is larger, and moved into it by the shortest way.
Rect GetIncapsulated(const Rect& rect, const Rect& outer);
Bounds GetIncapsulated(const Bounds& bounds, const Bounds& outer);

}
