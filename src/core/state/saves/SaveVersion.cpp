/*
 * Reads a version from text into four parts, writes it back and compares it without the last one.
 * Parts that were not given stay at -1, which ToText skips.
 */
#include "core/state/saves/SaveVersion.h"

#include "engine/Error.h"

#include <algorithm>
#include <charconv>

namespace Morvane::Core {

SaveVersion::SaveVersion(std::string_view text)
{
    const char* next = text.data();
    const char* const end = text.data() + text.size();
    size_t count = 0;
    bool isGood = true;
    while (isGood && count < _parts.size()) {
        const auto [after, error] = std::from_chars(next, end, _parts[count]);
        isGood = error == std::errc() && _parts[count] >= 0;
        ++count;
        next = after;
        if (next == end || *next != '.')
            break;
        ++next;
    }
    // "1" fails on the count, "1.2x" on the end, and "1.2." because no number follows the second
    // point.
    if (!isGood || next != end || count < 2)
        throw Engine::FormatError("'" + std::string(text) + "' is no version.");
}

std::string SaveVersion::ToText() const
{
    std::string text;
    for (const int part : _parts)
        if (part >= 0)
            text += (text.empty() ? "" : ".") + std::to_string(part);
    return text;
}

int SaveVersion::CompareWithoutRevision(const SaveVersion& other) const
{
    const auto order = std::lexicographical_compare_three_way(
        _parts.begin(), _parts.end() - 1, other._parts.begin(), other._parts.end() - 1);
    return order < 0 ? -1 : order > 0 ? 1 : 0;
}

}
