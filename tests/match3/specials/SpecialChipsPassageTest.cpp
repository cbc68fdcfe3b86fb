/*
 * Checks that special chips move on with the player from one zone to the next. Breaking the box at
 * (0, 0) finishes the first zone, and the second lies 6 columns further right: (1, 2) becomes (7,
 * 2). For (2, 1) that would be (8, 1), where a bell stands, so that bomb must turn up elsewhere.
 */
#include "match3/board/GridZoneSystem.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using SpecialChipsPassageTest = MechanicsLevel;

TEST_F(SpecialChipsPassageTest, WhatIsLeftOnABoardComesAlongToTheNextOne)
{
    Open("Box", 2, R"("rows": [ "....##....", "....##....", "b...##...b" ],
        "zones": [ [0, 0, 4, 3], [6, 0, 4, 3] ], "blockers": [ [ "b", { "kind": "Box", "health": 1 } ] ],
        "ways": { "bells": [ "..........", "........*.", ".........." ] })");
    Replace(1, 2, "bomb");
    Replace(2, 1, "bomb");
    Hit(0, 0);
    Wait(4);
    const auto isBomb = [this](int x, int y) { return GetChip(x, y).GetObject().GetName().starts_with("Bomb"); };
    ASSERT_EQ(Runner.Find<GridZoneSystem>()->GetCurrentZone(), 1);
    EXPECT_TRUE(isBomb(7, 2)) << "at the same place";
    EXPECT_FALSE(isBomb(8, 1)) << "the bell stays where it is";
    EXPECT_EQ(Count("Bomb"), 2);
    EXPECT_EQ(Count("Bell"), 1);
    EXPECT_FALSE(isBomb(1, 2));
}

}
