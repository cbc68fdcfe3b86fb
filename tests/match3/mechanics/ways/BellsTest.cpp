/*
 * Checks bells, which are carried by chips and collected together with them. A bell hangs as a
 * child on its chip's object, which is how HasBell finds it. The goal's counter rises here as
 * bells are collected, and the goal also limits how many are on the board.
 */
#include "engine/SceneObject.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/mechanics/ways/ChipCollectableItemComponent.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class BellsTest : public MechanicsLevel {
protected:
    bool HasBell(int x, int y) { return bool(GetChip(x, y).GetObject().GetInChildren<ChipCollectableItemComponent>()); }
};

TEST_F(BellsTest, NeverMoreThanTheGoalNeeds)
{
    Open("Bell", 2, R"("rows": [ "........", "........", "........", "........", "........", "........" ])");
    EXPECT_EQ(Count("Bell"), 2);
    Open("Red", 2, R"("rows": [ "........", "........", "........", "........", "........", "........" ])");
    EXPECT_EQ(Count("Bell"), 0);
}

TEST_F(BellsTest, EachMoveBringsOneAlsoInTheSameColumn)
{
    // Read from below, the column is R B R R G Y G G. The first swipe puts three reds in a line at
    // y = 1 to 3; after the fall, the second swaps G and Y at y = 1 and 2 and lines up three
    // greens.
    Open("Bell", 9, R"("colors": "RGBY", "rows": [ "G", "G", "Y", "G", "R", "R", "B", "R" ])", 2);
    // Bells on the board and collected ones are added, so one that goes with the match is not
    // missed.
    const auto countAll = [this] { return Count("Bell") + GetGoal().GetCounter(); };
    for (const int y : { 0, 1 }) {
        const int before = countAll();
        Runner.Swipe(GetCell(0, y), Direction::Up);
        EXPECT_EQ(countAll(), before + 1);
    }
}

TEST_F(BellsTest, ABellCountsWithItsChipAndOutlivesAReplacement)
{
    Open("Bell", 1, R"("rows": [ ".....", ".....", ".....", "....." ],
        "ways": { "bells": [ ".....", ".....", ".*...", "....." ] })");
    ASSERT_TRUE(HasBell(1, 1));
    ASSERT_EQ(Count("Bell"), 1);

    // The bell has to pass to the new chip without being counted, and only the end of the bomb
    // collects it.
    auto& chip = Replace(1, 1, "bomb");
    EXPECT_EQ(&GetChip(1, 1), &chip);
    EXPECT_TRUE(HasBell(1, 1));
    EXPECT_EQ(GetGoal().GetCounter(), 0);

    Hit(1, 1);
    Wait(3);
    EXPECT_EQ(Count("Bell"), 0);
    EXPECT_EQ(GetGoal().GetCounter(), 1);
}

}
