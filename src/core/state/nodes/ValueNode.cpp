/*
 * Turns the three text spellings of non-finite floats into numbers, matched exactly; other text,
 * "nan" included, gives none.
 */
#include "core/state/nodes/ValueNode.h"

#include <limits>

namespace Morvane::Core {

std::optional<float> ReadFloatName(std::string_view text)
{
    using Limits = std::numeric_limits<float>;
    if (text == "NaN")
        return Limits::quiet_NaN();
    if (text == "Infinity")
        return Limits::infinity();
    if (text == "-Infinity")
        return -Limits::infinity();
    return {};
}

}
