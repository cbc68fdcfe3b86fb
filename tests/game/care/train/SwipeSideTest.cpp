/*
 * Asks for a range of angles in degrees which of the eight sides accept them. Each side spans 90
 * degrees including both ends, so straight and diagonal sides overlap.
 */
#include "game/care/train/SwipeSide.h"

#include <gtest/gtest.h>

#include <vector>

namespace Morvane::Game {

TEST(SwipeSideTest, EachSideTakesItsQuarterWithBothEnds)
{
    using enum SwipeSide;
    const auto getSides = [](float angle) {
        std::vector<SwipeSide> sides;
        for (int side = 0; side < 8; ++side)
            if (SwipeSideUtils::IsRightAngle(angle, SwipeSide(side)))
                sides.push_back(SwipeSide(side));
        return sides;
    };
    using Sides = std::vector<SwipeSide>;
    // 45 is the upper end of Right, the lower end of Up and the middle of the diagonal.
    EXPECT_EQ(getSides(45), (Sides { Up, Right, BottomLeft2TopRight }));
    EXPECT_EQ(getSides(90), (Sides { Up, BottomLeft2TopRight, BottomRight2TopLeft }));
    EXPECT_EQ(getSides(180), (Sides { Left, BottomRight2TopLeft }));
    // Left takes 180 and -180 alike, but each diagonal beside it takes only one of them.
    EXPECT_EQ(getSides(-180), (Sides { Left, TopRight2BottomLeft }));
    EXPECT_EQ(getSides(-100), (Sides { Down, TopRight2BottomLeft }));
    EXPECT_EQ(getSides(-10), (Sides { Right, TopLeft2BottomRight }));
}

}
