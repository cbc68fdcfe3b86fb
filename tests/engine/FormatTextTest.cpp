/*
 * Numbers, flags, enums, spans and texts are put into patterns, and patterns that cannot be filled
 * leave readable text instead of failing.
 */
#include "engine/FormatText.h"

#include <gtest/gtest.h>

#include <limits>

namespace Morvane::Engine {

TEST(FormatTextTest, ValuesAreWrittenTheSameOnEveryDevice)
{
    enum class Mood { Happy = 0, Sleepy = 1 };
    EXPECT_EQ(FormatText("{1}, {0}, {2}, {3}", true, 1.5f, Mood::Sleepy, "x"), "1.5, True, Sleepy, x");
    EXPECT_EQ(FormatText("{0:F1} FPS ({1:F1} ms)", 60, 16.666f), "60.0 FPS (16.7 ms)");
    EXPECT_EQ(FormatText("{0:0.0000}", 0.125), "0.1250");
    // The sections are for positive, negative and zero; the last is empty, so 0 writes nothing.
    EXPECT_EQ(FormatText("{0:+#;-#;}{1:+#;-#;}{2:+#;-#;}", 5, -12, 0), "+5-12");
    // With no decimals -7.5 rounds away from zero to -8.
    EXPECT_EQ(FormatText("{0:000}{0:0.##}", -7.5), "-008-7.5");
    // 93784 = 86400 + 2 * 3600 + 3 * 60 + 4.
    EXPECT_EQ(FormatText(R"({0:dd\:hh\:mm\:s})", TimeSpan::FromSeconds(93784)), "01:02:03:4");
}

TEST(FormatTextTest, APatternThatCannotBeFilledStaysReadable)
{
    EXPECT_EQ(FormatText("{1} {x} {0", 5), "{1} {x} {0");
    EXPECT_EQ(FormatText("{{0}} {0:} {0:F99999999999}{", 5).substr(0, 6), "{0} 5 ");
    EXPECT_EQ(FormatText("{0:F1}", std::numeric_limits<double>::infinity()), "Infinity");
    EXPECT_EQ(FormatText("{0:F1}|{1}", "text", static_cast<const Object*>(nullptr)), "text|");
}

}
