/*
 * Turns bytes of unknown encoding into correct UTF-8, and UTF-8 into single characters and back.
 * DecodeText picks the decoder by the byte-order mark: DecodeUtf8 copies good sequences as they
 * are, while DecodeWide builds characters from units and writes them through AppendCharacter.
 * TakeCharacter and AppendCharacter are the two directions for one character, and ToCharacters and
 * ToText repeat them over a whole text.
 */
#include "engine/content/TextDecoding.h"

#include <bit>
#include <cstdint>

namespace Morvane::Engine {

static constexpr char32_t ReplacementCharacter = 0xFFFD;

void AppendCharacter(std::string& text, char32_t character)
{
    if (character > 0x10FFFF || (character >= 0xD800 && character < 0xE000))
        character = ReplacementCharacter;
    const auto append = [&text](char32_t byte) { text += char(byte); };
    // Writes six bits with the mark 10 in front. U+20AC takes three bytes: 0xE0 | 0x2 gives E2,
    // then shift 6 gives 82 and shift 0 gives AC.
    const auto appendRest = [&](int shift) { append(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) {
        append(character);
    } else if (character < 0x800) {
        append(0xC0 | character >> 6);
        appendRest(0);
    } else if (character < 0x10000) {
        append(0xE0 | character >> 12);
        appendRest(6);
        appendRest(0);
    } else {
        append(0xF0 | character >> 18);
        appendRest(12);
        appendRest(6);
        appendRest(0);
    }
}

char32_t TakeCharacter(std::string_view& text)
{
    // The text must not be empty. The first byte is dropped at once, so a loop over the text moves
    // on even when the character is broken.
    const auto first = uint8_t(text[0]);
    text.remove_prefix(1);
    if (first < 0x80)
        return first;
    const int following = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4 || text.size() < size_t(following))
        return ReplacementCharacter;
    // Keeps the bits of the first byte that belong to the character: for E2 82 AC the mask is 0x0F
    // and leaves 2, and the loop makes it 0x82 and then 0x20AC.
    char32_t code = first & (0x3F >> following);
    for (int i = 0; i < following; ++i) {
        if ((text[i] & 0xC0) != 0x80)
            return ReplacementCharacter;
        code = code << 6 | (text[i] & 0x3F);
    }
    text.remove_prefix(size_t(following));
    return code;
}

std::u32string ToCharacters(std::string_view text)
{
    std::u32string characters;
    while (!text.empty())
        characters += TakeCharacter(text);
    return characters;
}

std::string ToText(std::u32string_view characters)
{
    std::string text;
    for (const char32_t character : characters)
        AppendCharacter(text, character);
    return text;
}

/// How many bytes at the front are one correct character; 0 when they are none, and `bad` tells how many to replace.
static size_t MeasureCharacter(std::string_view bytes, size_t& bad)
{
    // Reads 0 beyond the end. That is no following byte, so a sequence cut off by the end fails
    // the same checks as a broken one.
    const auto at = [&](size_t i) { return i < bytes.size() ? uint8_t(bytes[i]) : 0; };
    const uint8_t first = at(0);
    bad = 1;
    if (first < 0x80)
        return 1;
    // The leading ones give the length: C3 has two. A following byte on its own has just one and
    // is refused below.
    const int length = std::countl_one(first);
    if (length < 2 || length > 4 || first < 0xC2 || first > 0xF4)
        return 0;
    // Longer forms of short characters, surrogates and what lies beyond the last character begin like good ones.
    const uint8_t low = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
    // ED 9F BF is U+D7FF, the last before the surrogates, and F4 8F BF BF is U+10FFFF, the last of
    // all.
    const uint8_t high = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;
    if (at(1) < low || at(1) > high)
        return 0;
    // Counts the good beginning while checking. E2 82 41 stops with 2, so E2 82 becomes one
    // replacement and the 41 is read anew as "A".
    for (bad = 2; bad < size_t(length); ++bad)
        if ((at(bad) & 0xC0) != 0x80)
            return 0;
    return size_t(length);
}

static std::string DecodeUtf8(std::string_view bytes)
{
    std::string text;
    text.reserve(bytes.size());
    while (!bytes.empty()) {
        size_t bad = 0;
        const size_t length = MeasureCharacter(bytes, bad);
        if (length > 0)
            text += bytes.substr(0, length);
        else
            AppendCharacter(text, ReplacementCharacter);
        bytes.remove_prefix(length > 0 ? length : bad);
    }
    return text;
}

/// Units of two or four bytes; a unit that is cut off at the end is malformed.
static std::string DecodeWide(std::string_view bytes, size_t unitSize, bool isBigEndian)
{
    std::string text;
    const auto takeUnit = [&] {
        char32_t unit = 0;
        for (size_t i = 0; i < unitSize; ++i)
            unit |= char32_t(uint8_t(bytes[i])) << 8 * (isBigEndian ? unitSize - 1 - i : i);
        bytes.remove_prefix(unitSize);
        return unit;
    };
    while (bytes.size() >= unitSize) {
        char32_t character = takeUnit();
        if (unitSize == 2 && character >= 0xD800 && character < 0xDC00 && bytes.size() >= unitSize) {
            // Kept so that a unit which is no second half can be put back and read as a character
            // itself. D83D DE00 is a pair: 0x10000 + (0x3D << 10) + 0x200 = 0x1F600.
            const std::string_view rest = bytes;
            if (const char32_t second = takeUnit(); second >= 0xDC00 && second < 0xE000)
                character = 0x10000 + ((character - 0xD800) << 10) + (second - 0xDC00);
            else
                bytes = rest;
        }
        AppendCharacter(text, character);
    }
    if (!bytes.empty())
        AppendCharacter(text, ReplacementCharacter);
    return text;
}

std::string DecodeText(std::string_view bytes)
{
    using namespace std::string_view_literals;
    if (bytes.starts_with("\xEF\xBB\xBF"sv))
        return DecodeUtf8(bytes.substr(3));
    // Must come before the marks of two bytes, as FF FE 00 00 begins with FF FE as well.
    if (bytes.starts_with("\xFF\xFE\0\0"sv) || bytes.starts_with("\0\0\xFE\xFF"sv))
        return DecodeWide(bytes.substr(4), 4, bytes.front() == '\0');
    if (bytes.starts_with("\xFF\xFE"sv) || bytes.starts_with("\xFE\xFF"sv))
        return DecodeWide(bytes.substr(2), 2, bytes.front() == '\xFE');
    return DecodeUtf8(bytes);
}

}
