/*
 * Checks rounding and comparing helpers, and a container with a fixed number of places.
 */
#include "core/util/MathUtils.h"

#include "core/util/FixedSizeContainer.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

TEST(MathUtilsTest, ADateIsRaisedToTheNextWholeStep)
{
    const auto quarter = Engine::TimeSpan::FromMinutes(15);
    const auto atQuarter = Engine::DateTime(2026, 12, 19, 10, 15, 0, Engine::DateTimeKind::Utc);
    EXPECT_EQ(MathUtils::Ceil(Engine::DateTime(2026, 12, 19, 10, 7), quarter), atQuarter);
    // A date already on a step stays there, while 10:07 goes up to 10:15.
    EXPECT_EQ(MathUtils::Ceil(atQuarter, quarter), atQuarter);
    EXPECT_EQ(MathUtils::Ceil(atQuarter, quarter).GetKind(), Engine::DateTimeKind::Utc);
    EXPECT_THROW(MathUtils::Ceil(atQuarter, {}), Engine::ArgumentError);
}

TEST(MathUtilsTest, AnglesAndComparisonsForgiveRounding)
{
    EXPECT_EQ(MathUtils::NormalizeAngle(-90), 270);
    EXPECT_EQ(MathUtils::NormalizeAngle(720), 0);
    // A difference of about 0.0000001 is forgiven, but 0.00001 is not.
    EXPECT_TRUE(MathUtils::IsGreatOrEqual(0.9999999f, 1));
    EXPECT_FALSE(MathUtils::IsLessOrEqual(1.00001f, 1));
}

TEST(FixedSizeContainerTest, ItTakesItemsUntilItIsFull)
{
    FixedSizeContainer<char> any(2);
    EXPECT_TRUE(any.TryAdd('a'));
    // The second item is stored although the answer is false: true means that there is still room
    // afterwards.
    EXPECT_FALSE(any.TryAdd('a'));
    EXPECT_FALSE(any.TryAdd('b'));
    EXPECT_THAT(any, testing::ElementsAre('a', 'a'));

    FixedSizeContainer<char> unique(2, FixedSizeContainer<char>::Items::Unique);
    EXPECT_TRUE(unique.TryAddAll(std::string("aa")));
    // The a is a repeat, b fills the last place and c is left out.
    EXPECT_FALSE(unique.TryAddAll(std::string("abc")));
    EXPECT_THAT(unique, testing::ElementsAre('a', 'b'));
}

}
