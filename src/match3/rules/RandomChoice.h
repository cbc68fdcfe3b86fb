#pragma once

#include "core/util/ICustomRandom.h"
#include "core/util/KeyValueList.h"
#include "engine/Random.h"

#include <utility>
#include <vector>

namespace Morvane::Match3 {

/// Takes one draw for each element, also for the last. The numbers of a level depend on it.
template <class T>
void ShuffleWith(Core::ICustomRandom& random, std::vector<T>& list)
{
    for (size_t i = 0; i < list.size(); ++i)
        std::swap(list[i], list[size_t(random.Next(int(i), int(list.size())))]);
}

/// A key by its weight; any of them when all weights are 0, and an empty one when there are none. Without a source the
/// draw follows no seed.
template <class Key>
Key ChooseByWeight(const Core::KeyValueList<Key, int>& weights, Core::ICustomRandom* random)
{
    if (weights.IsEmpty())
        return {};
    const auto draw = [random](int limit) { return random ? random->Next(limit) : Engine::Random::Range(0, limit); };
    int total = 0;
    for (const auto& [key, weight] : weights)
        total += weight;
    int drawn = draw(total);
    for (const auto& [key, weight] : weights)
        if ((drawn -= weight) < 0)
            return key;
    return weights.GetAt(size_t(draw(int(weights.GetCount())))).first;
}

}
