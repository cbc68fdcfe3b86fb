#pragma once

#include <cstdint>
#include <utility>
#include <vector>

namespace Morvane::Engine {

class CloneMap;
class ContentReader;
class ContentValue;
template <class T>
struct FieldValue;

/// A number that changes smoothly from key to key. Before the first key and after the last one it stands still.
class Curve {
public:
    /// Which sides of a key have a weight of their own.
    enum class Weighting { None = 0, In = 1, Out = 2, Both = 3 };

    struct Key {
        bool operator==(const Key&) const = default;

        float Time = 0;
        float Value = 0;
        float InTangent = 0; ///< rise in a unit of time; an infinite one makes a step
        float OutTangent = 0;
        float InWeight = 1 / 3.f; ///< part of the way to the neighbour for which the tangent is felt
        float OutWeight = 1 / 3.f;
        Weighting Weighted = Weighting::None;
    };

    Curve() = default;
    /// In the order of their times.
    explicit Curve(std::vector<Key> keys)
        : _keys(std::move(keys))
    {
    }
    static Curve Linear(float startTime, float startValue, float endTime, float endValue);

    bool operator==(const Curve&) const = default;

    const std::vector<Key>& GetKeys() const { return _keys; }
    /// 0 without keys.
    float Evaluate(float time) const;

private:
    std::vector<Key> _keys;
};

/// In content, a list of keys: [time, value] is flat there; [time, value, in, out] has tangents, and two more numbers
/// are their weights.
template <>
struct FieldValue<Curve> {
    static void Read(Curve& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Curve&, const CloneMap&) { }
};

}
