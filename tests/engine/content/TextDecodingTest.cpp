/*
 * Checks that DecodeText brings input in several encodings to one form, with or without a mark at
 * its start. Malformed bytes raise no error; a replacement character stands for them in the
 * result.
 */
#include "engine/content/TextDecoding.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

TEST(TextDecodingTest, ReadsEveryMarkedEncodingAndReplacesWhatIsMalformed)
{
    using namespace std::string_literals;
    // The s suffix keeps the zero bytes inside a literal, where a plain one would end at the
    // first.
    const struct {
        std::string Bytes, Text;
    } cases[] = {
        { "a\xC3\xA9", "a\xC3\xA9" },
        { "\xEF\xBB\xBF{}", "{}" },
        { "\xFF\xFE\xE9\0\x3D\xD8\x3E\xDC"s, "\xC3\xA9\xF0\x9F\x90\xBE" },
        { "\xFE\xFF\0a\xD8\0"s, "a\xEF\xBF\xBD" },
        { "\xFF\xFE\0\0a\0\0\0"s, "a" },
        { "\0\0\xFE\xFF\0\0\0a"s, "a" },
        { "a\xFF\"", "a\xEF\xBF\xBD\"" },
        { "\xE2\x80\"", "\xEF\xBF\xBD\"" },
        { "\xC0\x80", "\xEF\xBF\xBD\xEF\xBF\xBD" },
        { "\xED\xA0\x80", "\xEF\xBF\xBD\xEF\xBF\xBD\xEF\xBF\xBD" },
        { "\xF0\x9F\x90", "\xEF\xBF\xBD" },
        { "", "" },
    };
    for (const auto& [bytes, text] : cases)
        EXPECT_EQ(DecodeText(bytes), text);
}

}
