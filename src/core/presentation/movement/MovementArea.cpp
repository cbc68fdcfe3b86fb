/*
 * Makes a box along the world's axes from the corners of a rectangle and clamps points into it,
 * each axis by itself. The box is worked out anew on each call, so it follows a rectangle that
 * moves or changes its size.
 */
#include "core/presentation/movement/MovementArea.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

using Engine::Vector3;

REGISTER_TYPE(MovementArea);

void MovementArea::Describe(Engine::TypeBuilder<MovementArea>& type) { type.Field("_area", &MovementArea::_area); }

Engine::Bounds MovementArea::CalculateBounds() const
{
    // Both begin at the origin, not at a corner: corners from 2 to 5 on X give a box from 0 to 5.
    Vector3 min;
    Vector3 max;
    for (const Vector3 corner : _area->GetWorldCorners()) {
        min = { std::min(min.X, corner.X), std::min(min.Y, corner.Y), std::min(min.Z, corner.Z) };
        max = { std::max(max.X, corner.X), std::max(max.Y, corner.Y), std::max(max.Z, corner.Z) };
    }
    return Engine::Bounds::Between(min, max);
}

Vector3 MovementArea::FitToMovementArea(Vector3 point) const
{
    const Engine::Bounds bounds = CalculateBounds();
    const Vector3 min = bounds.GetMin();
    const Vector3 max = bounds.GetMax();
    return { std::clamp(point.X, min.X, max.X), std::clamp(point.Y, min.Y, max.Y), std::clamp(point.Z, min.Z, max.Z) };
}

}
