/*
 * Checks which cells accept a hammer, using one level row that holds a different case in each
 * column.
 */
#include "match3/specials/boosters/HammerSystem.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using HammerSystemTest = MechanicsLevel;

/// Elsewhere it would be spent for nothing.
TEST_F(HammerSystemTest, StrikesOnlyWhatItCanHarm)
{
    const auto strike = [this](int x) {
        // The level is opened anew for each strike, so an earlier one can't change the result. The
        // first string is the row y = 1: the fish stands at x = 0, ice lies at 1 and 3, and the
        // blanket's area starts at (3, 1) and is two cells wide, covering 3 and 4.
        Open("Fish", 1, R"("rows": [ "F....", "....." ], "ways": { "doors": [ ".....", "vvvvv" ] }, "layers": {
            "ice": [ ".*.*.", "....." ], "blankets": [ { "chips": "Red", "count": 1, "area": [3, 1, 2, 1] } ] })");
        const auto hammer = Runner.Find<HammerSystem>();
        hammer->SetEnabled(true);
        return hammer->SetTarget(GetCell(x, 1));
    };
    EXPECT_FALSE(strike(0)) << "a fish";
    EXPECT_TRUE(strike(1)) << "ice";
    EXPECT_TRUE(strike(2)) << "a chip";
    EXPECT_FALSE(strike(3)) << "ice below a blanket";
    EXPECT_FALSE(strike(4)) << "a chip below it";
}

}
