#include "engine/sound/MixerParameters.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    template <class Items>
    auto FindNamed(Items& items, std::string_view name)
    {
        return std::find_if(items.begin(), items.end(), [&](const auto& item) { return item.Name == name; });
    }

    std::optional<float> FindValue(const std::vector<MixerValue>& values, std::string_view name)
    {
        const auto found = FindNamed(values, name);
        return found == values.end() ? std::nullopt : std::optional(found->Value);
    }

}

REGISTER_TYPE(MixerParameters);
REGISTER_TYPE(MixerSnapshot);

void MixerValue::Describe(TypeBuilder<MixerValue>& type)
{
    type.Field("name", &MixerValue::Name).Field("value", &MixerValue::Value);
}

void MixerParameters::Describe(TypeBuilder<MixerParameters>& type)
{
    type.Field("_parameters", &MixerParameters::_parameters);
}

MixerParameters::MixerParameters(std::vector<MixerValue> parameters)
    : _parameters(std::move(parameters))
{
}

std::optional<float> MixerParameters::Find(std::string_view name) const
{
    if (const auto held = FindValue(_held, name))
        return held;
    const auto change = FindNamed(_changes, name);
    if (change == _changes.end())
        return FindValue(_parameters, name);
    const float passed = float(Clock::GetTime() - _blendStart);
    return passed < _blendSeconds ? std::lerp(change->From, change->To, passed / _blendSeconds) : change->To;
}

void MixerParameters::Set(std::string_view name, float value)
{
    if (const auto held = FindNamed(_held, name); held != _held.end())
        held->Value = value;
    else if (FindValue(_parameters, name))
        _held.push_back({ std::string(name), value });
}

void MixerParameters::Blend(const std::vector<std::pair<AssetRef<MixerSnapshot>, float>>& snapshots, float seconds)
{
    float weights = 0;
    for (const auto& [snapshot, weight] : snapshots)
        weights += weight;
    if (weights <= 0)
        return;

    std::vector<Change> changes;
    for (const auto& [name, start] : _parameters) {
        float sum = 0;
        for (const auto& [snapshot, weight] : snapshots)
            sum += weight * snapshot->Find(name).value_or(start);
        changes.push_back({ name, *Find(name), sum / weights });
    }
    _changes = std::move(changes);
    _blendStart = Clock::GetTime();
    _blendSeconds = seconds;
}

void MixerSnapshot::Describe(TypeBuilder<MixerSnapshot>& type) { type.Field("_values", &MixerSnapshot::_values); }

MixerSnapshot::MixerSnapshot(std::vector<MixerValue> values)
    : _values(std::move(values))
{
}

std::optional<float> MixerSnapshot::Find(std::string_view name) const { return FindValue(_values, name); }

}
