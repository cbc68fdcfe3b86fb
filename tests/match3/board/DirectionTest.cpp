/*
 * Checks turns, offsets and swipes on the eight directions of the board, where y grows upwards.
 * None passes through turns unchanged, while numbers and vectors that are no direction are refused
 * with an error.
 */
#include "match3/board/Direction.h"

#include "engine/Error.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(DirectionTest, TurnsAreThoseSeenOnTheBoard)
{
    EXPECT_EQ(GetOffset(Direction::UpLeft), (Engine::Vector2Int { -1, 1 }));
    EXPECT_EQ(Rotate45CW(Direction::UpLeft), Direction::Up);
    EXPECT_EQ(Rotate45CCW(Direction::Up), Direction::UpLeft);
    EXPECT_EQ(Rotate90CW(Direction::Left), Direction::Up);
    EXPECT_EQ(Rotate90CCW(Direction::Down), Direction::Right);
    EXPECT_EQ(GetMirrored(Direction::DownLeft), Direction::UpRight);
    EXPECT_EQ(Rotate90CW(Direction::None), Direction::None);
    // Both lists begin with the direction that was given.
    EXPECT_EQ(GetQuarterTurnsCCW(Direction::Right),
        (std::vector { Direction::Right, Direction::Up, Direction::Left, Direction::Down }));
    EXPECT_EQ(GetQuarterTurnsCW(Direction::None), std::vector { Direction::None });
}

TEST(DirectionTest, EveryOffsetLeadsBackToItsDirection)
{
    // The numbers 1 to 8 are the real directions, so 9 is the first one past them.
    for (int number = 1; number <= 8; ++number)
        EXPECT_EQ(GetDirection(GetOffset(Direction(number))), Direction(number));
    try {
        GetDirection({ 2, 0 });
        FAIL();
    } catch (const Engine::ArgumentError& error) {
        EXPECT_STREQ(error.what(), "Specified vector can't be converted into direction: (2, 0)");
    }
    EXPECT_THROW(GetOffset(Direction(9)), Engine::ArgumentError);
}

TEST(DirectionTest, ASwipeGoesAlongTheFirstAxisThatIsNearEnough)
{
    // The axes are tried in the order up, right, down, left, and the angle itself still counts as
    // near. So { 1, -1 } at 45 is as near to down as to right, and right wins. At 30 a diagonal
    // reaches no axis, while a swipe of no length goes up.
    const struct {
        Engine::Vector2 Swipe;
        float Angle;
        Direction Expected;
    } cases[] {
        { { 0.9f, 0.2f }, 30, Direction::Right },
        { { 1, 1 }, 30, Direction::None },
        { { 1, 1 }, 45, Direction::Up },
        { { 1, -1 }, 45, Direction::Right },
        { { -1, -1 }, 45, Direction::Down },
        { { -1, 1 }, 45, Direction::Up },
        { { 0, 0 }, 40, Direction::Up },
    };
    for (const auto& each : cases)
        EXPECT_EQ(CalculateNearestAxis(each.Swipe, each.Angle), each.Expected)
            << each.Swipe.X << ", " << each.Swipe.Y << " within " << each.Angle;
}

}
