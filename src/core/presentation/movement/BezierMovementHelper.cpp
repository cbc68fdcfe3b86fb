/*
 * Turns points that are given relative to each other into curves in the world, and answers
 * questions about such curves. BuildPath makes the parts, BuildTweenPath lays their points out for
 * a BezierPath, and CalculateZeroPointRatio walks that path in search of its best point. A part
 * stores each handle behind its own point, while a BezierPath wants the end's handle before the
 * start's, so the two orders must not be mixed up.
 */
#include "core/presentation/movement/BezierMovementHelper.h"

#include "core/presentation/movement/BezierPath.h"
#include "engine/FormatText.h"
#include "engine/content/FieldValue.h"

#include <limits>

namespace Morvane::Core {

using Engine::Vector3;

namespace {

    template <class Enum>
    Enum ToPointEnum(int index, int count, std::string_view name)
    {
        // An index past the last value starts again from the first: 5 of 4 gives 1.
        const int number = index % count;
        if (number < 0)
            throw Engine::InvalidCastError(Engine::FormatText("Can't cast {0} to {1} enum", number, name));
        return Enum(number);
    }

    Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal)
    {
        // Dividing by the squared length lets the normal have any length. With (1, 2, 3) and a
        // normal of (0, 0, 2) it is 6 / 4 = 1.5 normals that are taken away, which leaves (1, 2,
        // 0). A zero normal spans no plane, so the vector stays as it is.
        const float squared = normal.SquaredLength();
        return squared > 0 ? vector - normal * (Dot(vector, normal) / squared) : vector;
    }

}

void BezierMovementHelper::BezierPoint::Describe(Engine::TypeBuilder<BezierPoint>& type)
{
    type.Field("_pointOffset", &BezierPoint::PointOffset)
        .Field("_startPointHandleOffset", &BezierPoint::StartPointHandleOffset)
        .Field("_endPointHandleOffset", &BezierPoint::EndPointHandleOffset);
}

Vector3 BezierMovementHelper::BezierPoint::GetHandle(int index, const std::vector<BezierPoint>& path)
{
    // Even indices give the handle for leaving, odd ones that for arriving. The index itself
    // doesn't go round for the path: at() throws when it is past the end.
    const auto type = GetBezierPointType(index);
    const BezierPoint& point = path.at(size_t(index));
    return type == BezierPointType::EndPoint ? point.GetEndPointHandle() : point.GetStartPointHandle();
}

// Along one axis, with an origin of 0, a start offset of 10, an end offset of 5 and an end handle
// offset of -2, the curve ends at 15 and its end handle lies at 13.
BezierMovementHelper::BezierPathPart::BezierPathPart(Vector3 origin, const BezierPoint& start, const BezierPoint& end)
    : BezierPathPart(origin + start.PointOffset, origin + start.GetStartPointHandle(),
          origin + start.PointOffset + end.PointOffset, origin + start.PointOffset + end.GetEndPointHandle())
{
}

std::vector<BezierMovementHelper::BezierPathPart> BezierMovementHelper::BuildPath(
    Vector3 start, const std::vector<BezierPoint>& points)
{
    std::vector<BezierPathPart> path;
    // Written as i + 1 because size() - 1 would wrap round for an empty list.
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        path.emplace_back(start, points[i], points[i + 1]);
        // The next part sees its first point from this one. Offsets of 1, 2 and 3 from 0 give
        // curves from 1 to 3 and from 3 to 6, which meet.
        start += points[i].PointOffset;
    }
    return path;
}

std::vector<Vector3> BezierMovementHelper::BuildTweenPath(const std::vector<BezierPathPart>& path)
{
    std::vector<Vector3> points;
    for (const BezierPathPart& part : path)
        points.insert(points.end(),
            { part[PointType::StartPoint], part[PointType::EndHandlePoint], part[PointType::StartHandlePoint],
                part[PointType::EndPoint] });
    return points;
}

std::array<BezierMovementHelper::BezierPathPart, 2> BezierMovementHelper::SplitPart(
    const BezierPathPart& part, float ratio)
{
    // De Casteljau's way of splitting: the same ratio is applied between neighbours until one
    // point is left, where both halves meet. The points 0, 3, 6 and 9 at a half give 1.5, 4.5 and
    // 7.5, then 3 and 6, then 4.5. The ratio is the curve's own parameter, not a share of its
    // length.
    const auto between = [ratio](Vector3 from, Vector3 to) { return from + (to - from) * ratio; };
    const Vector3 start = part[PointType::StartPoint];
    const Vector3 startHandle = part[PointType::StartHandlePoint];
    const Vector3 endHandle = part[PointType::EndHandlePoint];
    const Vector3 end = part[PointType::EndPoint];

    const Vector3 nearStart = between(start, startHandle);
    const Vector3 middle = between(startHandle, endHandle);
    const Vector3 nearEnd = between(endHandle, end);
    const Vector3 before = between(nearStart, middle);
    const Vector3 after = between(middle, nearEnd);
    const Vector3 joint = between(before, after);
    return { BezierPathPart { start, nearStart, joint, before }, BezierPathPart { joint, after, end, nearEnd } };
}

float BezierMovementHelper::CalculateZeroPointRatio(
    const std::vector<BezierPathPart>& path, int precision, const VectorComparator& comparator)
{
    const BezierPath curves(BuildTweenPath(path));
    constexpr float Worst = -std::numeric_limits<float>::infinity();
    // Worse than any real point for a comparator that prefers larger values. One that never
    // prefers a point to this gets 0 as its result.
    Vector3 best(Worst, Worst, Worst);
    float result = 0;
    for (int i = 0; i <= precision; ++i) {
        // Both ends are tried: a precision of 4 looks at 0, 0.25, 0.5, 0.75 and 1, as shares of
        // the length of the whole path.
        const float ratio = float(i) / float(precision);
        const Vector3 point = curves.GetPoint(ratio);
        if (comparator(point, best)) {
            best = point;
            result = ratio;
        }
    }
    return result;
}

bool BezierMovementHelper::IsPointLeftOfVector(Vector3 point, Vector3 vector, Vector3 planeNormal)
{
    const Vector3 a = ProjectOnPlane(point, planeNormal);
    const Vector3 b = ProjectOnPlane(vector, planeNormal);
    // The sign of the cross product's Z tells the side. For a vector of (0, 1) the point (-1, 0)
    // gives -1, which is left.
    return a.X * b.Y - a.Y * b.X < 0;
}

BezierMovementHelper::PointType BezierMovementHelper::GetPointType(int index)
{
    return ToPointEnum<PointType>(index, 4, "PointType");
}

BezierMovementHelper::BezierPointType BezierMovementHelper::GetBezierPointType(int index)
{
    return ToPointEnum<BezierPointType>(index, 2, "BezierPointType");
}

}
