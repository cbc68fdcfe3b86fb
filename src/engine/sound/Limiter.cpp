/*
 * Delays the sound while a smoothed gain, shared by both sides, comes down ahead of loud frames.
 */
#include "engine/sound/Limiter.h"

#include "engine/sound/Sound.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Morvane::Engine {

namespace {

    constexpr float RecoverySeconds = 0.25f;
    constexpr float Recovery = 1 / (RecoverySeconds * Sound::Rate);
    /// All but a hundredth of the way within the delay.
    constexpr float Haste = 5.f / Limiter::Delay;

}

void Limiter::Apply(float* samples, int count)
{
    for (float* frame = samples; frame != samples + 2 * count; frame += 2) {
        // With Ceiling among the values, the quotient below is at most 1 and never divides by
        // zero. A peak of 1.68 allows a gain of 0.5.
        const float peak = std::max({ std::abs(frame[0]), std::abs(frame[1]), Ceiling });
        _allowed = std::min(Ceiling / peak, _allowed + Recovery * (1 - _allowed));
        _gain += Haste * (_allowed - _gain);
        // The slot at _next holds the oldest frame, from Delay frames ago; it goes out as the new
        // one takes its place.
        for (size_t side = 0; side < 2; ++side)
            frame[side] = _gain * std::exchange(_ahead[_next][side], frame[side]);
        _next = (_next + 1) % Delay;
    }
}

}
