/*
 * Pins down the number sequence of the seeded generator. Exact values are compared, so a change to
 * the arithmetic shows up here before it alters anything built on a seed.
 */
#include "core/util/CustomRandom.h"
#include "engine/Error.h"

#include <gtest/gtest.h>

#include <limits>

namespace Morvane::Core {

static std::vector<int> Draw(int seed, int limit, int count)
{
    CustomRandom random(seed);
    std::vector<int> drawn;
    while (count-- > 0)
        drawn.push_back(random.Next(limit));
    return drawn;
}

TEST(CustomRandomTest, ASeedGivesTheSameNumbersForEver)
{
    EXPECT_EQ(Draw(0, 100, 5), (std::vector { 72, 81, 76, 55, 20 }));
    EXPECT_EQ(Draw(1, 100, 5), (std::vector { 24, 11, 46, 77, 65 }));
    EXPECT_EQ(Draw(7, 6, 8), (std::vector { 2, 5, 3, 0, 2, 4, 0, 5 }));
    // The sign of a seed is ignored. The smallest int has no positive counterpart, so it counts as
    // the largest.
    EXPECT_EQ(Draw(-7, 6, 8), Draw(7, 6, 8));
    EXPECT_EQ(Draw(std::numeric_limits<int>::min(), 9, 9), Draw(std::numeric_limits<int>::max(), 9, 9));

    CustomRandom seven(7);
    // These are the unscaled draws behind the list for seed 7 above: 822959691 is about 0.38 of
    // the int range, and 0.38 * 6 is cut to 2.
    EXPECT_EQ(seven.Next(), 822959691);
    EXPECT_EQ(seven.Next(), 1871007331);
    EXPECT_EQ(seven.Next(), 1419354884);
}

TEST(CustomRandomTest, RangesLeaveTheirUpperEndOut)
{
    CustomRandom random(1);
    std::vector<int> drawn;
    for (int i = 0; i < 5; ++i)
        drawn.push_back(random.Next(0, 10));
    EXPECT_EQ(drawn, (std::vector { 2, 1, 4, 7, 6 }));
    // An empty range gives its lower end, while a negative limit is an error.
    EXPECT_EQ(random.Next(5, 5), 5);
    EXPECT_THROW(random.Next(-1), Engine::ArgumentOutOfRangeError);
}

}
