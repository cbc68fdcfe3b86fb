#pragma once

#include "engine/Curve.h"

namespace Morvane::Engine {

/// How a change is spread over its time: one of the usual shapes, or a curve from 0 to 1.
class Easing {
public:
    enum class Kind {
        None = 0,
        Linear = 1,
        OutQuad = 2,
        InQuad = 3,
        InOutQuad = 4,
        InCubic = 5,
        OutCubic = 6,
        InOutCubic = 7,
        InQuart = 8,
        OutQuart = 9,
        InOutQuart = 10,
        InQuint = 11,
        OutQuint = 12,
        InOutQuint = 13,
        InSine = 14,
        OutSine = 15,
        InOutSine = 16,
        InExpo = 17,
        OutExpo = 18,
        InOutExpo = 19,
        InCirc = 20,
        OutCirc = 21,
        InOutCirc = 22,
        InBounce = 23,
        OutBounce = 24,
        InOutBounce = 25,
        InBack = 26,
        OutBack = 27,
        InOutBack = 28,
        InElastic = 29,
        OutElastic = 30,
        InOutElastic = 31,
        Spring = 32,
        Shake = 33, ///< swings about the start and ends there
        Punch = 34, ///< hits the target and swings back to the start
        Curve = 38,
    };

    Easing() = default;
    Easing(Kind kind)
        : _kind(kind)
    {
    }
    Easing(Engine::Curve curve)
        : _kind(Kind::Curve)
        , _curve(std::move(curve))
    {
    }

    Kind GetKind() const { return _kind; }
    /// Without one, changes that can do so jump; a tween runs evenly.
    bool IsEnabled() const { return _kind != Kind::None; }

    /// How much of the change is done after a part of its time.
    float Evaluate(float part) const;

private:
    Kind _kind = Kind::None;
    Engine::Curve _curve;
};

/// In content, the name of a kind, its number, or the keys of a curve.
template <>
struct FieldValue<Easing> {
    static void Read(Easing& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Easing&, const CloneMap&) { }
};

}
