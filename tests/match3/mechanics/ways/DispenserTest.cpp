/*
 * Checks dispensers, which mix special chips in turn into those that come onto the board at their
 * cell. One test plays a board and counts what appears; the other only turns sketches into layouts
 * and expects a FormatError for wrong ones.
 */
#include "engine/Error.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/sketch/BoardSketch.h"
#include "support/MechanicsLevel.h"
#include "support/SceneTest.h"

namespace Morvane::Match3 {

using DispenserTest = MechanicsLevel;

TEST_F(DispenserTest, GivesItsSpecialChipsInTurnAmongTheOthers)
{
    Open("Red", 99,
        R"("rows": [ "d#....", ".#....", "##....", "##...." ], "dispensers": [ [ "d", { "chips": "*-", "every": 2 } ] ])");
    const auto hit = [this] {
        Hit(0, 3);
        Wait(1);
    };
    hit();
    EXPECT_EQ(Count("Bonus"), 0);
    hit();
    EXPECT_EQ(Count("Bomb"), 1);
    // Two cells are filled now. They get the third chip, an ordinary one, and the fourth, which is
    // special again and the next in "*-" after the bomb.
    hit(); // the bomb takes the cell below along
    EXPECT_EQ(Count("Bomb"), 0);
    EXPECT_EQ(Count("LineBreakerHorizontal"), 1);
}

using DispenserSketchTest = SceneTest;

TEST_F(DispenserSketchTest, StandsOnlyWhereChipsComeInAndGivesOnlySpecialOnes)
{
    LevelBuilderOriginsFactory origins;
    BoardSketch board { { ". .", ". d" } };
    board.Dispensers.Add("d", {});
    EXPECT_THROW(board.ToLayout(origins), Engine::FormatError);
    // Now the dispenser is in the top row. The rows stay valid for the last case, so its error can
    // only come from the chip "x".
    board.Rows = { ". d", ". ." };
    EXPECT_NO_THROW(board.ToLayout(origins));
    board.Dispensers = { { "d", { "x" } } };
    EXPECT_THROW(board.ToLayout(origins), Engine::FormatError);
}

}
