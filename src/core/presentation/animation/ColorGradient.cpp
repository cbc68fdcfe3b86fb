/*
 * Finds the colour for a time by blending the two keys around it, and reads those keys from
 * content. The search in Evaluate needs them sorted by time, which the last step of Read provides.
 */
#include "core/presentation/animation/ColorGradient.h"

#include "engine/Vector.h"

#include <algorithm>

namespace Morvane::Core {

Engine::Color ColorGradient::Evaluate(float time) const
{
    if (_keys.empty())
        return {};
    // The first key strictly later than the time. So the key before it is never at the same time,
    // and the division below can't be by 0.
    const auto after = std::ranges::upper_bound(_keys, time, {}, [](const auto& key) { return key.first; });
    if (after == _keys.begin())
        return _keys.front().second;
    if (after == _keys.end())
        return _keys.back().second;
    const auto before = after - 1;
    return Engine::Lerp(before->second, after->second, (time - before->first) / (after->first - before->first));
}

}

namespace Morvane::Engine {

void FieldValue<Core::ColorGradient>::Read(Core::ColorGradient& into, const ContentValue& value, ContentReader& reader)
{
    into._keys.clear();
    for (const auto& item : value.AsList()) {
        const auto& parts = item.AsList();
        if (parts.size() != 2)
            throw ContentError(item, "a colour on its way is [time, colour]");
        auto& [time, color] = into._keys.emplace_back();
        time = float(parts[0].AsNumber());
        FieldValue<Color>::Read(color, parts[1], reader);
    }
    // Stable, so that two keys of the same time keep their order from the content and make a hard
    // step.
    std::ranges::stable_sort(into._keys, {}, [](const auto& key) { return key.first; });
}

}
