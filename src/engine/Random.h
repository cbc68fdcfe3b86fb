#pragma once

#include <cstdint>

namespace Morvane::Engine {

/// The shared random source for everything that no saved seed must repeat.
namespace Random {
    /// from <= result < to; `from` when both are equal.
    int Range(int from, int to);
    /// Both ends are possible.
    float Range(float from, float to);

    /// Unpredictable at first; tests and replays set a fixed one.
    void SetSeed(uint32_t seed);
}

}
