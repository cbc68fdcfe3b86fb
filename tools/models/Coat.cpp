/*
 * Finds the fur at a point by passing a default coat through the spots in order, each of which
 * changes one field as far as it covers the point. For that, the point is brought into the axes of
 * the spot, where the spot is an upright egg around zero.
 */
#include "Coat.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Tools {

namespace {

    using Engine::Vector3;

    float Step(float from, float to, float value)
    {
        const float part = std::clamp((value - from) / (to - from), 0.f, 1.f);
        return part * part * (3 - 2 * part);
    }

    /// 1 in the middle of an egg, 0 outside; the edge is as soft as asked.
    float IsNear(Vector3 point, Vector3 center, Vector3 radii, float softness = 0.35f)
    {
        const Vector3 way = point - center;
        const float distance = Vector3(way.X / radii.X, way.Y / radii.Y, way.Z / radii.Z).Length();
        return 1 - Step(1 - softness, 1 + softness, distance);
    }

}

Coat Spot::Paint(Coat coat, Vector3 point) const
{
    float cover = 1;
    if (Radii.X > 0) {
        // Both sides are folded onto negative X, so a paired spot needs its center there or in the
        // middle.
        const Vector3 side(IsSingle ? point.X : -std::abs(point.X), point.Y, point.Z);
        cover = IsNear(ToSpot * (side - Center), {}, Radii, Softness);
    }
    // Length is multiplied, not replaced: two spots of 0.5 over each other leave 0.25.
    if (Changes == &Coat::Length) {
        coat.Length *= Engine::Lerp(1.f, Amount, cover);
        return coat;
    }
    if (Changes == &Coat::Dark)
        coat.Light *= 1 - cover * Amount; // else what is light would shine through
    coat.*Changes = Engine::Lerp(coat.*Changes, Amount, cover);
    return coat;
}

Coat Spots::GetCoat(Vector3 point) const
{
    Coat coat;
    for (const Spot& spot : All)
        coat = spot.Paint(coat, point);
    return coat;
}

}
