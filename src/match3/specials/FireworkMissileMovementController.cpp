/*
 * Builds the curved path of a firework missile. CreatePath lays out a start, a climb and a leg to
 * the end; SmoothPath inserts a side point where the turn is too sharp or the leg too short; then
 * the last leg is corrected so that the path still ends at its goal. Points are stored as offsets
 * from the one before, so every insertion moves what follows.
 */
#include "match3/specials/FireworkMissileMovementController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkMissileMovementController);

namespace {

    constexpr Engine::Vector3 ViewAxis(0, 0, 1);

    /// In degrees.
    float MeasureAngle(Engine::Vector3 first, Engine::Vector3 second)
    {
        const float lengths = first.Length() * second.Length();
        const float dot = first.X * second.X + first.Y * second.Y + first.Z * second.Z;
        // A vector without length counts as no bend. The clamp matters because rounding can push
        // the quotient just past 1, where acos has no result.
        return lengths == 0 ? 0 : std::acos(std::clamp(dot / lengths, -1.f, 1.f)) / Engine::DegreesToRadians;
    }

}

void FireworkMissileMovementController::Describe(Engine::TypeBuilder<FireworkMissileMovementController>& type)
{
    type.Base<MovementController>()
        .Field("_initialFlightDistance", &FireworkMissileMovementController::_initialFlightDistance)
        .Field("_smoothnessDistance", &FireworkMissileMovementController::_smoothnessDistance)
        .Field("_smoothnessAngle", &FireworkMissileMovementController::_smoothnessAngle)
        .Field("_smoothnessRadius", &FireworkMissileMovementController::_smoothnessRadius)
        .Field("_randomizeSmoothingPointSide", &FireworkMissileMovementController::_randomizeSmoothingPointSide);
}

void FireworkMissileMovementController::InjectDependencies(Core::DependencyContainer& container)
{
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

/// It leaves its chip upwards. One that is given a new target on its way has turned its right side ahead.
Core::BezierPath FireworkMissileMovementController::CreatePath(Engine::Vector3 start, Engine::Vector3 end)
{
    const auto ahead = HasMoved() && IsOrientedByPath() ? Engine::Vector3(1, 0, 0) : Engine::Vector3(0, 1, 0);
    // Without rotation and with a distance of 1, a first flight climbs by (0, 1, 0).
    const auto climb = GetTransform().GetRotation() * ahead * _initialFlightDistance;
    Points points { {}, { climb, climb, {} }, { end - (start + climb), {}, {} } };
    // Starts at the climb, as the point before it has no offset and so no direction.
    SmoothPath(1, points);

    auto before = start;
    for (size_t i = 0; i + 1 < points.size(); ++i)
        before = before + points[i].PointOffset;
    // Makes up for an inserted side point. From the origin with a climb of (0, 1, 0) and the end
    // at (4, 1, 0), the last leg is (4, 0, 0); a side point at (-5, 0, 0) turns it into (9, 0, 0).
    points.back() = { end - before, {}, {} };
    return Core::BezierPath(
        Core::BezierMovementHelper::BuildTweenPath(Core::BezierMovementHelper::BuildPath(start, points)));
}

void FireworkMissileMovementController::SmoothPath(size_t first, Points& points)
{
    for (size_t i = first; i + 1 < points.size(); ++i) {
        const auto handle = Core::BezierMovementHelper::BezierPoint::GetHandle(int(i), points);
        const auto nextHandle = Core::BezierMovementHelper::BezierPoint::GetHandle(int(i) + 1, points);
        // Both conditions must hold to leave the bend alone. With 90 degrees and a distance of 5,
        // a bend of 60 before a leg of 6 stays, but before a leg of 4 it gets a side point, as
        // does a bend of exactly 90.
        if (MeasureAngle(handle, nextHandle) < _smoothnessAngle &&
            points[i + 1].PointOffset.Length() > _smoothnessDistance)
            continue;
        const auto sidePoint = CreateSidePoint(points[i].PointOffset, handle, nextHandle);
        points.insert(points.begin() + std::ptrdiff_t(i) + 1, sidePoint);
        // Steps over the new point, which would otherwise be examined itself and could call for
        // yet another.
        ++i;
    }
}

/// To the side opposite to the bend, unless chance decides.
Core::BezierMovementHelper::BezierPoint FireworkMissileMovementController::CreateSidePoint(
    Engine::Vector3 leg, Engine::Vector3 handle, Engine::Vector3 nextHandle) const
{
    // A quarter turn clockwise in the board plane: a leg of (0, 1) gives (1, 0).
    const auto right = Engine::Vector3(leg.Y, -leg.X).Normalized();
    const bool isToTheRight = _randomizeSmoothingPointSide
        ? _random->Next(0, 2) == 0
        : Core::BezierMovementHelper::IsPointLeftOfVector(nextHandle, handle, ViewAxis);
    // The swing is at least the smoothness distance: with 5, a drawn 3 becomes 5 and a drawn 8
    // stays.
    const float distance = std::max(_smoothnessRadius.GetRandomValue(_random), _smoothnessDistance);
    const auto along = (nextHandle - handle).Normalized() * _smoothnessDistance;
    // The two handles are opposite and equally long, so the curve passes through the side point
    // without a kink.
    return { right * (isToTheRight ? distance : -distance), along, -along };
}

}
