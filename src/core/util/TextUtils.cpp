/*
 * Cuts UTF-8 text into pieces of at most chunkLength bytes, more only for a single longer
 * character. The pieces are views into the text, which must outlive them.
 */
#include "core/util/TextUtils.h"

#include "engine/Error.h"

namespace Morvane::Core::TextUtils {

std::vector<std::string_view> SplitBy(std::string_view text, size_t chunkLength)
{
    if (text.empty())
        throw Engine::ArgumentError("There is no text to split", "text");
    if (chunkLength == 0)
        throw Engine::ArgumentError("A piece needs a length", "chunkLength");

    // Bytes of the form 10xxxxxx continue a character.
    const auto isInsideCharacter = [text](size_t place) { return (uint8_t(text[place]) & 0xC0) == 0x80; };
    std::vector<std::string_view> pieces;
    for (size_t start = 0; start < text.size();) {
        size_t end = std::min(start + chunkLength, text.size());
        // "aé" has 3 bytes: with length 2 the first cut would split "é", so it moves back and
        // gives "a", then "é".
        while (end < text.size() && end > start && isInsideCharacter(end))
            --end;
        if (end == start) // a single character that is longer than a piece
            for (end = start + 1; end < text.size() && isInsideCharacter(end);)
                ++end;
        pieces.push_back(text.substr(start, end - start));
        start = end;
    }
    return pieces;
}

}
