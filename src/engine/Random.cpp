/*
 * Draws from one Mersenne Twister, seeded by the system on first use; after SetSeed, the same
 * calls in the same order repeat their results.
 */
#include "engine/Random.h"

#include "engine/Error.h"

#include <random>

namespace Morvane::Engine {

namespace {
    std::mt19937& Generator()
    {
        static std::mt19937 generator(std::random_device {}());
        return generator;
    }
}

int Random::Range(int from, int to)
{
    if (from == to)
        return from;
    if (from > to)
        throw ArgumentOutOfRangeError("The range is empty", "to");
    // In 64 bits, since the difference can overflow an int. The product's upper half is below
    // count: for 0 to 6, a draw of 2^31 gives 3.
    const auto count = uint64_t(int64_t(to) - from);
    return int(from + int64_t(uint64_t(Generator()()) * count >> 32));
}

float Random::Range(float from, float to)
{
    const double weight = Generator()() / double(UINT32_MAX);
    return float(from + (double(to) - from) * weight);
}

void Random::SetSeed(uint32_t seed) { Generator().seed(seed); }

}
