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

}
