#pragma once

#include "core/util/ICustomRandom.h"
#include "engine/Ref.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// A range of the settings from which the game draws a value.
struct MinMaxRange {
    static void Describe(Engine::TypeBuilder<MinMaxRange>& type);

    float RangeStart = 0;
    float RangeEnd = 0;

    /// A given source draws in steps of 0.01 and leaves the upper end out; without one, any value can come.
    float GetRandomValue(const Engine::Ref<ICustomRandom>& random = {}) const;
};

/// Limits, and a part of them that is selected.
class MinMaxRangedFloat {
public:
    static void Describe(Engine::TypeBuilder<MinMaxRangedFloat>& type);

    MinMaxRangedFloat() = default;
    MinMaxRangedFloat(float minLimit, float maxLimit);
    /// The selected ends are moved into the limits.
    MinMaxRangedFloat(float minLimit, float maxLimit, float minValue, float maxValue);

    float GetMinLimit() const { return _minLimit; }
    float GetMaxLimit() const { return _maxLimit; }
    /// The selected part stays as it is.
    void SetMinLimit(float limit) { _minLimit = limit; }
    void SetMaxLimit(float limit) { _maxLimit = limit; }

    float GetMinValue() const { return _minValue; }
    float GetMaxValue() const { return _maxValue; }
    void SetMinValue(float value);
    void SetMaxValue(float value);

    /// Between the limits.
    float GetRange() const { return _maxLimit - _minLimit; }
    float GetMinNormalized() const { return GetNormalizedValueUnclamped(_minValue); }
    float GetMaxNormalized() const { return GetNormalizedValueUnclamped(_maxValue); }

    /// 0 gives the lower limit, 1 the upper one, and more goes beyond it.
    float GetValue(float normalizedValue) const { return _minLimit + GetRange() * normalizedValue; }
    float GetNormalizedValue(float value) const;
    /// 0 when the limits are equal.
    float GetNormalizedValueUnclamped(float value) const;

private:
    float _minLimit = 0;
    float _maxLimit = 0;
    float _minValue = 0;
    float _maxValue = 0;
};

}
