/*
 * Converts seconds to sample positions, and a frequency with a sharpness to the coefficients of a
 * second-order filter.
 */
#include "Samples.h"

#include <algorithm>
#include <stdexcept>

namespace Morvane::Tools {

size_t SampleAt(double seconds)
{
    // Written as a negation so that NaN fails too.
    if (!(seconds >= 0 && seconds < 600))
        throw std::out_of_range("a time lies before the start or beyond ten minutes");
    return size_t(std::lround(seconds * rate));
}

Filter MakeFilter(Pass pass, double hertz, double sharpness)
{
    // Stays below half the rate, where the sine and with it alpha would vanish. Sharpness must not
    // be zero.
    const double turn = 2 * pi * std::min(hertz, 0.45 * rate) / rate;
    const double alpha = std::sin(turn) / (2 * sharpness), cosine = std::cos(turn), whole = 1 + alpha;
    const double low = (1 - cosine) / whole, high = (1 + cosine) / whole;
    const std::array<double, 2> back { -2 * cosine / whole, (1 - alpha) / whole };
    switch (pass) {
    case Pass::Low:
        return { { low / 2, low, low / 2 }, back };
    case Pass::High:
        return { { high / 2, -high, high / 2 }, back };
    case Pass::Band:
        break;
    }
    return { { alpha / whole, 0, -alpha / whole }, back };
}

}
