#pragma once

#include "core/util/ICustomRandom.h"
#include "core/util/KeyValueList.h"
#include "engine/Random.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Morvane::Core {

/// Shuffles and choices, by the given source or by the engine's own random. How many numbers each draws decides what
/// comes after it in a seeded level: the shuffles do not stand in for each other.
namespace RandomUtils {

    using Source = Engine::Ref<ICustomRandom>;

    /// from <= result < to
    inline int Draw(int from, int to, const Source& random)
    {
        return random ? random->Next(from, to) : Engine::Random::Range(from, to);
    }

    /// From front to back, one number for each element, the last included.
    template <class List>
    void RandomShuffle(List& list, const Source& random = {})
    {
        for (int i = 0; i < int(list.size()); ++i)
            std::swap(list[size_t(i)], list[size_t(Draw(i, int(list.size()), random))]);
    }

    /// From back to front; every order is possible. Never seeded.
    template <class List>
    void Shuffle(List& list)
    {
        for (int i = int(list.size()); i > 1; --i)
            std::swap(list[size_t(i - 1)], list[size_t(Engine::Random::Range(0, i))]);
    }

    /// No element stays where it was. Never seeded.
    template <class List>
    void ShuffleInCycle(List& list)
    {
        for (int i = int(list.size()) - 1; i > 0; --i)
            std::swap(list[size_t(i)], list[size_t(Engine::Random::Range(0, i))]);
    }

    /// A key as often as its weight says; any of them when all weights are 0. Throws for an empty list.
    template <class Key>
    Key RandomElement(const KeyValueList<Key, int>& weights, const Source& random = {})
    {
        int total = 0;
        for (const auto& [key, weight] : weights)
            total += weight;
        const int drawn = random ? random->Next(total) : Engine::Random::Range(0, total);
        int sum = 0;
        for (const auto& [key, weight] : weights)
            if (drawn < (sum += weight))
                return key;
        const int count = int(weights.GetCount());
        return weights.GetAt(size_t(random ? random->Next(count) : Engine::Random::Range(0, count))).first;
    }

    template <class Key>
    Key RandomElement(const KeyValueList<Key, float>& weights)
    {
        float total = 0;
        for (const auto& [key, weight] : weights)
            total += weight;
        const float drawn = Engine::Random::Range(0.f, total);
        float sum = 0;
        for (const auto& [key, weight] : weights)
            if (drawn < (sum += weight))
                return key;
        return weights.GetAt(size_t(Engine::Random::Range(0, int(weights.GetCount())))).first;
    }

}

}
