#pragma once

#include <array>
#include <cstddef>

namespace Morvane::Engine {

/// Turns everything down where many sounds meet. It looks a little ahead, so that nothing is cut off.
class Limiter {
public:
    /// Leaves room for what swings higher between two samples.
    static constexpr float Ceiling = 0.84f;
    /// By so many samples the sound comes later.
    static constexpr size_t Delay = 144;

    /// Left and right by turns.
    void Apply(float* samples, int count);

private:
    std::array<std::array<float, 2>, Delay> _ahead {};
    size_t _next = 0;
    float _allowed = 1; ///< falls at once and recovers slowly …
    float _gain = 1; ///< … and this follows before the loud sample is heard
};

}
