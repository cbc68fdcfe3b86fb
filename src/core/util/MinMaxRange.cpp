/*
 * Draws random values from a range, and keeps a selected part within limits. MoveInto does the
 * clamping for the constructor, the setters of the selection and GetNormalizedValue.
 */
#include "core/util/MinMaxRange.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

namespace {

    /// Also for limits in the wrong order, where the lower one is asked first.
    float MoveInto(float value, float lower, float upper)
    {
        return value < lower ? lower : value > upper ? upper : value;
    }

}

void MinMaxRange::Describe(Engine::TypeBuilder<MinMaxRange>& type)
{
    type.Field("rangeStart", &MinMaxRange::RangeStart).Field("rangeEnd", &MinMaxRange::RangeEnd);
}

float MinMaxRange::GetRandomValue(const Engine::Ref<ICustomRandom>& random) const
{
    if (!random)
        return Engine::Random::Range(RangeStart, RangeEnd);
    // The source draws whole numbers, so the ends are scaled by 100: 0.25 to 1 draws from 25 to 99
    // and gives 0.25 to 0.99. Further decimals of the ends are cut off.
    return float(random->Next(int(RangeStart * 100), int(RangeEnd * 100))) / 100;
}

void MinMaxRangedFloat::Describe(Engine::TypeBuilder<MinMaxRangedFloat>& type)
{
    type.Field("_minLimit", &MinMaxRangedFloat::_minLimit)
        .Field("_maxLimit", &MinMaxRangedFloat::_maxLimit)
        .Field("_minValue", &MinMaxRangedFloat::_minValue)
        .Field("_maxValue", &MinMaxRangedFloat::_maxValue);
}

MinMaxRangedFloat::MinMaxRangedFloat(float minLimit, float maxLimit)
    : MinMaxRangedFloat(minLimit, maxLimit, minLimit, maxLimit)
{
}

// The upper end is held above the lower one already moved, so _minValue must stay declared before
// _maxValue. Limits 0 and 10 with 12 and 5 select 10 to 10.
MinMaxRangedFloat::MinMaxRangedFloat(float minLimit, float maxLimit, float minValue, float maxValue)
    : _minLimit(minLimit)
    , _maxLimit(maxLimit)
    , _minValue(MoveInto(minValue, minLimit, maxLimit))
    , _maxValue(MoveInto(maxValue, _minValue, maxLimit))
{
}

// Each end stops at the other. To move 2 to 4 up to 6 to 8, set the maximum first; otherwise the
// minimum stops at 4.
void MinMaxRangedFloat::SetMinValue(float value) { _minValue = MoveInto(value, _minLimit, _maxValue); }

void MinMaxRangedFloat::SetMaxValue(float value) { _maxValue = MoveInto(value, _minValue, _maxLimit); }

float MinMaxRangedFloat::GetNormalizedValue(float value) const
{
    return MoveInto(GetNormalizedValueUnclamped(value), 0, 1);
}

float MinMaxRangedFloat::GetNormalizedValueUnclamped(float value) const
{
    // Equal limits would mean a division by 0. Between 10 and 20, 25 gives 1.5.
    return _maxLimit == _minLimit ? 0 : (value - _minLimit) / GetRange();
}

}
