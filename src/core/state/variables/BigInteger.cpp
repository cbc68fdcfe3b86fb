/*
 * Checks a whole number given as text and brings it to one normal form, working on the digits
 * alone, so that no numeric type limits its size.
 */
#include "core/state/variables/BigInteger.h"

#include "engine/Error.h"

#include <algorithm>

namespace Morvane::Core {

static std::string_view TrimSpaces(std::string_view text)
{
    constexpr std::string_view Spaces = " \t\r\n";
    const size_t start = text.find_first_not_of(Spaces);
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(Spaces) + 1 - start);
}

BigInteger::BigInteger(std::string_view text)
{
    std::string_view digits = TrimSpaces(text);
    const bool isNegative = digits.starts_with('-');
    if (isNegative || digits.starts_with('+'))
        digits.remove_prefix(1);
    if (digits.empty() || digits.find_first_not_of("0123456789") != digits.npos)
        throw Engine::FormatError("The value could not be parsed.");
    // One digit always stays: "-007" becomes "-7", while for "-000" nothing but zeros is found,
    // the minimum is 2, and the "0" left over loses its sign.
    digits.remove_prefix(std::min(digits.find_first_not_of('0'), digits.size() - 1));
    _text = (isNegative && digits != "0" ? "-" : "") + std::string(digits);
}

}
