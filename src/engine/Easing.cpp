/*
 * Turns the elapsed part of a change into how much of it is done. Some kinds have their own
 * formula or curve; the others share a table that holds only the opening form of each shape, from
 * which Out and InOut derive the rest by mirroring. In content, a list is read as a curve and
 * anything else as a kind.
 */
#include "engine/Easing.h"

#include "engine/content/FieldValue.h"

#include <cmath>
#include <numbers>

namespace Morvane::Engine {

namespace {

    constexpr float Pi = std::numbers::pi_v<float>;

    using Shape = float (*)(float);

    // Each shape as it begins; its mirror image ends like that.
    float InSine(float t) { return 1 - std::cos(t * Pi / 2); }
    // 2^-10 is about 0.001, so without the check the change would begin with a small jump.
    float InExpo(float t) { return t <= 0 ? 0 : std::exp2(10 * (t - 1)); }
    float InCirc(float t) { return 1 - std::sqrt(1 - t * t); }
    float InBack(float t) { return t * t * (2.70158f * t - 1.70158f); }
    float InElastic(float t)
    {
        return t <= 0 || t >= 1 ? t : -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f);
    }
    float InBounce(float t)
    {
        // Four arcs, the last one half as long as it would be.
        float left = 1 - t;
        if (left < 1 / 2.75f)
            return 1 - 7.5625f * left * left;
        const float center = left < 2 / 2.75f ? 1.5f : left < 2.5f / 2.75f ? 2.25f : 2.625f;
        const float depth = left < 2 / 2.75f ? 0.75f : left < 2.5f / 2.75f ? 0.9375f : 0.984375f;
        left -= center / 2.75f;
        return 1 - (7.5625f * left * left + depth);
    }

    float Out(Shape in, float t) { return 1 - in(1 - t); }
    // Each half covers half the way at double speed: a square at 0.75 gives 1 - 0.25 / 2 = 0.875.
    float InOut(Shape in, float t) { return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; }

    template <int Power>
    float InPower(float t)
    {
        float result = t;
        for (int i = 1; i < Power; ++i)
            result *= t;
        return result;
    }

    /// Three kinds in a row belong to each shape.
    constexpr Shape Shapes[] = { InPower<3>, InPower<4>, InPower<5>, InSine, InExpo, InCirc, InBounce, InBack,
        InElastic };

}

float Easing::Evaluate(float part) const
{
    const float left = 1 - part;
    switch (_kind) {
    case Kind::InQuad:
        return part * part;
    case Kind::OutQuad:
        return Out(InPower<2>, part);
    case Kind::InOutQuad:
        return InOut(InPower<2>, part);
    case Kind::Spring:
        return 1 - left * left * left * std::cos(part * 5 * Pi);
    case Kind::Shake:
        return left * std::sin(part * 8 * Pi) / 4;
    case Kind::Punch:
        return left * left * std::sin(part * 5 * Pi);
    case Kind::Curve:
        return _curve.Evaluate(part);
    default:
        break;
    }
    // Relies on Kind and Shapes having the same order: InOutQuart is 10, so place 5 gives shape 1,
    // InPower<4>, and remainder 2, the InOut form. None and Linear fall below zero and return the
    // part unchanged.
    const int place = int(_kind) - int(Kind::InCubic);
    if (place < 0 || place >= int(std::size(Shapes)) * 3)
        return part;
    const Shape in = Shapes[place / 3];
    return place % 3 == 0 ? in(part) : place % 3 == 1 ? Out(in, part) : InOut(in, part);
}

void FieldValue<Easing>::Read(Easing& into, const ContentValue& value, ContentReader& reader)
{
    if (value.GetKind() == ContentValue::Kind::List) {
        Curve curve;
        FieldValue<Curve>::Read(curve, value, reader);
        into = Easing(std::move(curve));
    } else {
        into = Easing::Kind(ReadEnum<Easing::Kind>(value));
    }
}

}
