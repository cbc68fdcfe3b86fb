#pragma once

#include "engine/Curve.h"
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Float.h"
#include "engine/Vector.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Core::MathUtils {

/// The same angle between 0 and 360 degrees.
inline float NormalizeAngle(float degrees) { return std::fmod(std::fmod(degrees, 360.f) + 360, 360.f); }

/// But for rounding.
inline bool IsLessOrEqual(float a, float b) { return a < b || Engine::IsApproximately(a, b); }
inline bool IsGreatOrEqual(float a, float b) { return a > b || Engine::IsApproximately(a, b); }

/// From one end to the other as the curve says, never beyond them.
template <class T>
T Lerp(const Engine::Curve& curve, T from, T to, float time)
{
    return from + (to - from) * std::clamp(curve.Evaluate(time), 0.f, 1.f);
}

/// A step towards a place, of at most that length.
inline Engine::Vector3 Approach(Engine::Vector3 from, Engine::Vector3 to, float step)
{
    const float way = (to - from).Length();
    return way <= step ? to : from + (to - from) * (step / way);
}

/// The next moment that is a whole number of steps, counted from the beginning of the calendar.
inline Engine::DateTime Ceil(Engine::DateTime date, Engine::TimeSpan step)
{
    if (step.GetTicks() == 0)
        throw Engine::ArgumentError("A step needs a length", "step");
    const int64_t next = date.GetTicks() + step.GetTicks() - 1;
    return Engine::DateTime(next - next % step.GetTicks(), date.GetKind());
}

}
