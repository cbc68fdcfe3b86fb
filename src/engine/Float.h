#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Morvane::Engine {

/// Equal but for rounding: the difference is below a millionth of the larger magnitude.
inline bool IsApproximately(float a, float b)
{
    const float magnitude = std::max(std::abs(a), std::abs(b));
    return std::abs(b - a) < std::max(1e-6f * magnitude, 8 * std::numeric_limits<float>::denorm_min());
}

}
