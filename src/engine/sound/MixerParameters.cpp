/*
 * Keeps named values that can be set at once or blended over time towards weighted snapshots.
 * Nothing runs between calls: a blend is stored as its two ends and a start time, and GetValue
 * works out the present value when asked. The list of changes is either empty, when the
 * parameters' own values hold, or has one entry for each parameter at the same index.
 */
#include "engine/sound/MixerParameters.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    auto FindNamed(const std::vector<MixerValue>& values, std::string_view name)
    {
        // Of equal names the first is found. Callers turn the result into an index, so it must
        // come from their own list.
        return std::ranges::find_if(values, [&](const MixerValue& each) { return each.Name == name; });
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
    const auto found = FindNamed(_parameters, name);
    return found == _parameters.end() ? std::nullopt : std::optional(GetValue(size_t(found - _parameters.begin())));
}

float MixerParameters::GetValue(size_t parameter) const
{
    if (_changes.empty())
        return _parameters[parameter].Value;
    const Change& change = _changes[parameter];
    const float passed = float(Clock::GetTime() - _blendStart);
    // A blend from 1 to 0 over 2 seconds gives 0.75 after half a second. With 0 seconds the first
    // case is never chosen, so nothing is divided by zero.
    return passed < _blendSeconds ? std::lerp(change.From, change.To, passed / _blendSeconds) : change.To;
}

void MixerParameters::Set(std::string_view name, float value)
{
    const auto found = FindNamed(_parameters, name);
    if (found == _parameters.end())
        return;
    // The first change fills the whole list, since GetValue reads from it for every parameter once
    // it isn't empty.
    if (_changes.empty())
        for (const auto& parameter : _parameters)
            _changes.push_back({ parameter.Value, parameter.Value });
    // Both ends are equal, so the value holds at once, whatever blend is running. The flag makes
    // later blends leave it alone.
    _changes[size_t(found - _parameters.begin())] = { value, value, true };
}

void MixerParameters::Blend(const std::vector<std::pair<AssetRef<MixerSnapshot>, float>>& snapshots, float seconds)
{
    float weights = 0;
    for (const auto& [snapshot, weight] : snapshots)
        weights += weight;
    // Also ends a call without snapshots, before the division by the sum of weights.
    if (weights <= 0)
        return;

    // Built apart, because GetValue still needs the old changes and the old start. A blend that
    // interrupts another thus begins at the values reached so far.
    std::vector<Change> changes;
    for (size_t i = 0; i < _parameters.size(); ++i) {
        if (!_changes.empty() && _changes[i].IsHeld) {
            changes.push_back(_changes[i]);
            continue;
        }
        float sum = 0;
        // A snapshot that lacks the name counts with the parameter's own value. Values of 0.2 and
        // 1 with weights 1 and 3 give 3.2 / 4 = 0.8.
        for (const auto& [snapshot, weight] : snapshots)
            sum += weight * snapshot->Find(_parameters[i].Name).value_or(_parameters[i].Value);
        changes.push_back({ GetValue(i), sum / weights });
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

std::optional<float> MixerSnapshot::Find(std::string_view name) const
{
    const auto found = FindNamed(_values, name);
    return found == _values.end() ? std::nullopt : std::optional(found->Value);
}

}
