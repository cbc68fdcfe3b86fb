/*
 * Checks that fish keep coming in as others leave, up to the number allowed at once and no further
 * than the goal needs. Hitting the bottom row makes the columns sink until a fish reaches the
 * doors there, and the 30 rounds bound the loop if none arrives.
 */
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using IncomingTest = MechanicsLevel;

TEST_F(IncomingTest, FishComeInUntilTheGoalHasThemAll)
{
    Open("Fish", 3, R"("rows": [ "...F...", ".......", ".......", "......." ],
        "incoming": [ [ "F", { "atOnce": 1, "after": 0 } ] ],
        "ways": { "doors": [ ".......", ".......", ".......", "vvvvvvv" ] })");
    for (int i = 0; i < 30 && !GetGoal().IsReached(); ++i) {
        EXPECT_LE(Count("Fish"), 1);
        for (int x = 0; x < 7; ++x)
            Hit(x, 0);
        Wait(2);
    }
    EXPECT_EQ(GetGoal().GetCounter(), 3);
    Hit(0, 0);
    Wait(2);
    EXPECT_EQ(Count("Fish"), 0) << "nobody needs a fourth";
}

TEST_F(IncomingTest, OfSeveralBoardsOnlyTheLastOneGetsFish)
{
    Open("Fish", 3, R"("colors": "RGBY", "zones": [ [0, 0, 3, 3], [5, 0, 3, 3] ],
        "rows": [ "...##.F.", "...##...", "...##..." ],
        "incoming": [ [ "F", { "atOnce": 2, "after": 0 } ] ],
        "ways": { "doors": [ "........", "........", ".....vvv" ] })");
    // These hits refill the first zone. Two fish may be there at once, yet the count stays at the
    // one drawn in the last zone.
    for (int x = 0; x < 3; ++x)
        Hit(x, 0);
    Wait(2);
    EXPECT_EQ(Count("Fish"), 1);
    for (int i = 0; i < 30 && !GetGoal().IsReached(); ++i) {
        for (int x = 5; x < 8; ++x)
            Hit(x, 0);
        Wait(2);
    }
    EXPECT_EQ(GetGoal().GetCounter(), 3);
    EXPECT_EQ(Count("Fish"), 0);
}

}
