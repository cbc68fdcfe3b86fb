/*
 * Keeps the values in a plain list, searched from the front, in the order in which their names
 * were first set.
 */
#include "engine/graphics/RenderValues.h"

#include <algorithm>

namespace Morvane::Engine {

void RenderValues::Set(std::string_view name, Vector4 value)
{
    const auto found = std::ranges::find(_values, name, &std::pair<std::string, Vector4>::first);
    if (found == _values.end())
        _values.emplace_back(name, value);
    else
        found->second = value;
}

void RenderValues::AddTo(Fingerprint& fingerprint) const
{
    // The order of the list goes in as well, so equal values that were set in another order may
    // give another fingerprint.
    for (const auto& [name, value] : _values) {
        fingerprint.Add(name);
        fingerprint.Add(value);
    }
}

Vector4 RenderValues::GetVector(std::string_view name) const
{
    const auto found = std::ranges::find(_values, name, &std::pair<std::string, Vector4>::first);
    return found != _values.end() ? found->second : Vector4();
}

}
