/*
 * Evaluates curves made of cubic Bezier pieces and reads them from content. Evaluate picks the
 * keys on both sides of a time and leaves the piece between them to Interpolate. Its search relies
 * on keys in ascending order, which the reading enforces.
 */
#include "engine/Curve.h"

#include "engine/content/FieldValue.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

namespace {

    float Bezier(float a, float b, float c, float d, float t)
    {
        const float left = 1 - t;
        return left * left * left * a + 3 * left * left * t * b + 3 * left * t * t * c + t * t * t * d;
    }

    /// Between two keys; the weights bend time, so the place on the way has to be searched.
    float Interpolate(const Curve::Key& from, const Curve::Key& to, float time)
    {
        const float length = to.Time - from.Time;
        // An infinite tangent on either side makes a step: the earlier value holds until the next
        // key's time.
        if (std::isinf(from.OutTangent) || std::isinf(to.InTangent))
            return from.Value;
        // Without the last bit's noise, which would have everything drawn anew in each frame.
        if (from.Value == to.Value && from.OutTangent == 0 && to.InTangent == 0)
            return from.Value;
        // With a third on both sides time runs evenly along the piece, so the place equals the
        // part and needs no search.
        const float out = int(from.Weighted) & int(Curve::Weighting::Out) ? from.OutWeight : 1 / 3.f;
        const float in = int(to.Weighted) & int(Curve::Weighting::In) ? to.InWeight : 1 / 3.f;
        const float part = (time - from.Time) / length;
        float place = part;
        if (out != 1 / 3.f || in != 1 / 3.f) {
            float low = 0;
            float high = 1;
            // Each round halves the range, so 24 of them leave about 0.00000006, near the
            // precision of a float.
            for (int i = 0; i < 24; ++i) {
                place = (low + high) / 2;
                (Bezier(0, out, 1 - in, 1, place) < part ? low : high) = place;
            }
        }
        // The inner points lie on the tangents. From (0, 0) to (3, 3) with tangents of 1 and
        // weights of a third they are 1 and 2, which gives a straight line.
        return Bezier(from.Value, from.Value + out * length * from.OutTangent, to.Value - in * length * to.InTangent,
            to.Value, place);
    }

}

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue)
{
    const float rise = endTime != startTime ? (endValue - startValue) / (endTime - startTime) : 0;
    return Curve({ { startTime, startValue, rise, rise }, { endTime, endValue, rise, rise } });
}

float Curve::Evaluate(float time) const
{
    if (_keys.empty())
        return 0;
    // The first key strictly later than the time: where two keys share a time, the second one
    // counts from that time on, which makes a jump.
    const auto next = std::ranges::find_if(_keys, [time](const Key& key) { return key.Time > time; });
    if (next == _keys.begin())
        return next->Value;
    const auto last = next - 1;
    return next == _keys.end() || last->Time == time ? last->Value : Interpolate(*last, *next, time);
}

void FieldValue<Curve>::Read(Curve& into, const ContentValue& value, ContentReader&)
{
    std::vector<Curve::Key> keys;
    for (const auto& item : value.AsList()) {
        std::vector<float> numbers;
        for (const auto& number : item.AsList())
            numbers.push_back(float(number.AsNumber()));
        if (numbers.size() != 2 && numbers.size() != 4 && numbers.size() != 6)
            throw ContentError(item, "a key is [time, value], perhaps with two tangents and two weights");
        if (!keys.empty() && numbers[0] < keys.back().Time)
            throw ContentError(item, "the keys must stand in the order of their times");
        Curve::Key& key = keys.emplace_back();
        key.Time = numbers[0];
        key.Value = numbers[1];
        if (numbers.size() > 2) {
            key.InTangent = numbers[2];
            key.OutTangent = numbers[3];
        }
        if (numbers.size() > 4) {
            key.InWeight = numbers[4];
            key.OutWeight = numbers[5];
            key.Weighted = Curve::Weighting::Both;
        }
    }
    // Assigned only once the whole list has been read, so an error leaves the old curve as it was.
    into = Curve(std::move(keys));
}

}
