/*
 * Turns a seed into a repeatable sequence of integers. The constructors take, pick or draw the
 * seed, Prepare fills slots 1 to 55 of the table from it, and each Next subtracts one slot from
 * another and stores the result for later draws. The variants with limits scale these draws, so
 * the same seed gives the same results only for the same order of calls.
 */
#include "core/util/CustomRandom.h"

#include "engine/Error.h"
#include "engine/Random.h"

#include <limits>

namespace Morvane::Core {

namespace {

    constexpr int32_t Largest = std::numeric_limits<int32_t>::max();

    // Wraps around through unsigned arithmetic, as signed overflow would be undefined.
    int32_t Subtract(int32_t a, int32_t b) { return int32_t(uint32_t(a) - uint32_t(b)); }

    int MakeFreshSeed()
    {
        return Engine::Random::Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
    }

    int Choose(const std::vector<int>& seeds)
    {
        if (seeds.empty())
            return MakeFreshSeed();
        return seeds.size() == 1 ? seeds[0] : seeds[size_t(Engine::Random::Range(0, int(seeds.size())))];
    }

}

CustomRandom::CustomRandom(std::optional<int> seed)
    : _seed(seed ? *seed : MakeFreshSeed())
{
    Prepare();
}

CustomRandom::CustomRandom(const std::vector<int>& seeds)
    : CustomRandom(Choose(seeds))
{
}

std::shared_ptr<ICustomRandom> CustomRandom::GetInstanceBySeed(std::optional<int> seed) const
{
    return std::make_shared<CustomRandom>(seed);
}

void CustomRandom::Prepare()
{
    // The smallest int has no positive counterpart, so abs can't be used on it.
    const int32_t size = _seed == std::numeric_limits<int32_t>::min() ? Largest : std::abs(_seed);
    int32_t last = Subtract(161803398, size);
    int32_t next = 1;
    _table[55] = last;
    for (int i = 1; i < 55; ++i) {
        // Steps of 21 visit each slot from 1 to 54 once, as 21 and 55 share no factor: 21, 42, 8
        // and so on.
        const int place = 21 * i % 55;
        _table[place] = next;
        next = Subtract(last, next);
        if (next < 0)
            next += Largest;
        last = _table[place];
    }
    for (int round = 0; round < 4; ++round)
        for (int i = 1; i < 56; ++i) {
            _table[i] = Subtract(_table[i], _table[1 + (i + 30) % 55]);
            if (_table[i] < 0)
                _table[i] += Largest;
        }
}

int CustomRandom::Next()
{
    _first = _first == 55 ? 1 : _first + 1;
    _second = _second == 55 ? 1 : _second + 1;
    int32_t value = Subtract(_table[_first], _table[_second]);
    // Keeps the result below Largest, so that NextPart stays below 1 and a positive limit is never
    // reached.
    if (value == Largest)
        --value;
    if (value < 0)
        value += Largest;
    return _table[_first] = value;
}

double CustomRandom::NextPart() { return Next() * (1.0 / Largest); }

int CustomRandom::Next(int limit)
{
    if (limit < 0)
        throw Engine::ArgumentOutOfRangeError("The limit can't be below 0", "maxValue");
    return int(NextPart() * limit);
}

int CustomRandom::Next(int minimum, int limit)
{
    if (minimum > limit)
        throw Engine::ArgumentOutOfRangeError("The minimum can't be above the limit", "minValue");
    const int64_t range = int64_t(limit) - minimum;
    if (range <= Largest)
        return minimum + int(NextPart() * double(range));

    // One draw has too few values for such a range, so a second one decides the sign. The sum then
    // runs from 0 to 2 * Largest - 2, and the division brings it below 1.
    double wide = Next();
    if (Next() % 2 == 0)
        wide = -wide;
    wide = (wide + (Largest - 1)) / (2.0 * Largest - 1);
    return int(minimum + int64_t(wide * double(range)));
}

}
