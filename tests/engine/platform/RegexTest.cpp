/*
 * Tries Regex on UTF-8 text, where letters of two bytes have to count as one. The constructor
 * compiles, so a malformed pattern throws there, whereas one that costs too much is found out
 * while matching.
 */
#include "engine/platform/Regex.h"

#include "engine/Error.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

TEST(RegexTest, KnowsTheLettersOfEveryScript)
{
    const Regex name("^\\w{1,5}$");
    EXPECT_TRUE(name.IsMatch("Мурка"));
    EXPECT_TRUE(name.IsMatch("Ärger"));
    EXPECT_FALSE(name.IsMatch("Мурка!"));
    EXPECT_TRUE(Regex("").IsMatch(""));
    EXPECT_THROW(Regex("(a"), ArgumentError);
}

TEST(RegexTest, ReplacesEachMatchWithTheTextAsItIs)
{
    const auto replace = [](const char* pattern, std::string_view text) {
        return Regex(pattern).Replace(text, [](std::string_view match) { return "<$&" + std::string(match) + ">"; });
    };
    EXPECT_EQ(replace("\\B@\\w+\\b", "a@b, @имя and @c!"), "a@b, <$&@имя> and <$&@c>!");
    // Three matches: the empty one before ä, then x, then the empty one at the end. None may split
    // the two bytes of ä.
    EXPECT_EQ(replace("x*", "äx"), "<$&>ä<$&x><$&>");
    EXPECT_EQ(replace("b", ""), "");
}

TEST(RegexTest, GivesUpOnPatternsThatWouldTakeForEver)
{
    EXPECT_THROW(Regex("(a+)+$").IsMatch(std::string(40, 'a') + "!"), InvalidOperationError);
}

}
