/*
 * Walks a chain of cubic curves by length instead of by their parameter, which would run faster
 * where the handles are far apart. The constructor measures each curve in 16 straight steps and
 * keeps the running sums. FindPlace looks a wanted length up in these and gives a place, whose
 * whole part is the curve and whose fraction is the parameter that Evaluate uses.
 */
#include "core/presentation/movement/BezierPath.h"

#include <algorithm>
#include <cstddef>

namespace Morvane::Core {

using Engine::Vector3;

BezierPath::BezierPath(std::vector<Vector3> points)
    : _points(std::move(points))
    , _lengths { 0 }
{
    const int steps = int(_points.size() / 4) * StepsPerCurve;
    for (int i = 1; i <= steps; ++i) {
        const Vector3 step = Evaluate(float(i) / StepsPerCurve) - Evaluate(float(i - 1) / StepsPerCurve);
        _lengths.push_back(_lengths.back() + step.Length());
    }
}

BezierPath BezierPath::Straight(Vector3 start, Vector3 end)
{
    // Handles at the thirds make the parameter run evenly; the end's comes first, as in every
    // curve here.
    return BezierPath({ start, Lerp(start, end, 2 / 3.f), Lerp(start, end, 1 / 3.f), end });
}

float BezierPath::FindPlace(float part) const
{
    const float wanted = part * GetLength();
    // Finds the step in which the wanted length falls. With sums of 0, 2 and 6 a length of 3 is in
    // the second step, a quarter of the way, so the place is 1.25 / 16. The full length has no sum
    // above it, hence the clamp to the last step.
    const auto after = std::ranges::upper_bound(_lengths, wanted);
    const size_t step = size_t(std::clamp<ptrdiff_t>(after - _lengths.begin(), 1, ptrdiff_t(_lengths.size()) - 1));
    const float stepLength = _lengths[step] - _lengths[step - 1];
    const float within = stepLength > 0 ? (wanted - _lengths[step - 1]) / stepLength : 0;
    return (float(step - 1) + std::clamp(within, 0.f, 1.f)) / StepsPerCurve;
}

Vector3 BezierPath::Evaluate(float place) const
{
    // The very end belongs to the last curve: place 2 of two curves is curve 1 with t = 1.
    const size_t curve = std::min(size_t(place), _points.size() / 4 - 1);
    const float t = place - float(curve);
    const float s = 1 - t;
    const Vector3* point = &_points[4 * curve];
    return point[0] * (s * s * s) + point[2] * (3 * s * s * t) + point[1] * (3 * s * t * t) + point[3] * (t * t * t);
}

Vector3 BezierPath::GetPoint(float part) const
{
    if (part < 0)
        return _points.front() + GetDirection(0).Normalized() * (part * GetLength());
    if (part > 1)
        return _points.back() + GetDirection(1).Normalized() * ((part - 1) * GetLength());
    return Evaluate(FindPlace(part));
}

Vector3 BezierPath::GetDirection(float part) const
{
    // Taken from a little before to a little after; at the ends only one side is left.
    constexpr float Near = 0.01f;
    const float place = FindPlace(std::clamp(part, 0.f, 1.f));
    const float end = float(_points.size() / 4);
    return Evaluate(std::min(place + Near, end)) - Evaluate(std::max(place - Near, 0.f));
}

}
