/*
 * Checks doors through which chips fall from one part of the board to another. A small letter
 * marks the entrance and the same capital the exit. The tests empty cells near an exit and watch
 * who arrives, or step single frames to compare a chip's cell with the place of its picture,
 * because the cell changes before the picture gets there.
 */
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/World.h"
#include "match3/board/chip/IChipPresenter.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class TeleportsTest : public MechanicsLevel { };

TEST_F(TeleportsTest, ChipsFallThroughThem)
{
    Open("Red", 50, R"("rows": [ ".....", ".F...", "#####", ".F...", "....." ],
        "ways": { "doors": [ ".....", "abcde", ".....", "ABCDE", "....." ] })");
    const Engine::Ref before(GetChip(1, 3));
    const Engine::Ref first(GetChip(1, 1));
    // Emptying (1, 0) moves the whole column: the chip at (1, 1) goes down by one, the one at (1,
    // 3) comes through the door into its place, and the top is filled again.
    Hit(1, 0);
    Wait(2);
    EXPECT_EQ(GetCell(1, 0).GetChip(), first);
    EXPECT_EQ(GetCell(1, 1).GetChip(), before);
    EXPECT_FALSE(GetCell(1, 4).IsEmpty());
}

TEST_F(TeleportsTest, AChipThatComesFallingGoesInFromItsCell)
{
    Open("Red", 50, R"("rows": [ ".F.", "...", "...", "###", "...", "...", "..." ],
        "ways": { "doors": [ "...", "...", "abc", "...", "ABC", "...", "..." ] })");
    const auto& view = GetChip(1, 6).GetPresenter()->GetViewObject().GetTransform();
    const float exit = GetCell(1, 2).GetTransform().GetPosition().Y;
    // Frees the exit and the two cells below the fish, so it is already falling when it reaches
    // the entrance at (1, 4).
    for (const int y : { 2, 4, 5 })
        Hit(1, y);
    float last = 0;
    for (int frame = 0; frame < 100 && view.GetPosition().Y > exit; ++frame) {
        // Holds the height of the frame before the jump. It has to equal that of the entrance
        // cell: the picture first reaches the cell and only then appears at the exit. The limit of
        // 100 frames ends the loop if it does not arrive.
        last = view.GetPosition().Y;
        Engine::World::Current().Frame();
    }
    EXPECT_EQ(view.GetPosition().Y, exit);
    EXPECT_EQ(last, GetCell(1, 4).GetTransform().GetPosition().Y);
}

TEST_F(TeleportsTest, NothingComesFromBesideIntoAnExit)
{
    // Mud stands on the entrance, so nothing comes through the door. The exit at (2, 1) must then
    // stay empty, although the cell below it is filled from beside.
    Open("Red", 50, R"("rows": [ "..M", "###", ".>.", "..." ], "ways": { "doors": [ "..a", "...", "..A", "..." ] })");
    Hit(2, 0);
    Hit(2, 1);
    Wait(2);
    EXPECT_TRUE(GetCell(2, 1).IsEmpty());
    EXPECT_FALSE(GetCell(2, 0).IsEmpty()) << "they pass it";
}

TEST_F(TeleportsTest, HolesAreFilledAlsoWhereAWayLeadsBackUp)
{
    // The door leads from the bottom of column 1 to the top of column 2, so chips can go round in
    // a loop. Filling has to end and leave no gap even then, which is checked after each of 30
    // moves.
    Open("Red", 999,
        R"("rows": [ ".......", ".......", ".......", ".#.....", ".....#.", "....#..", ".......", "......." ],
        "ways": { "doors": [ "..A....", ".......", ".......", ".......", ".......", ".......", ".......", ".a....." ] })");
    for (int move = 0; move < 30; ++move) {
        Runner.Play(*Runner.FindMoves().front());
        for (const auto& cell : Runner.GetGrid().GetCells())
            ASSERT_FALSE(cell->IsEmpty()) << move;
    }
}

/// As yarn from a basket does when the way below is free.
TEST_F(TeleportsTest, AChipCanGoOnInTheMomentInWhichItHasLanded)
{
    Open("Red", 50, R"("rows": [ ".....", ".F...", "#####", ".....", "....." ],
        "ways": { "doors": [ ".....", "abcde", ".....", "ABCDE", "....." ] })");
    auto& chip = GetChip(1, 3);
    // The handler runs inside the chip's own move and triggers its presenter there. The chip still
    // has to end at the exit and let the field settle.
    const auto moving = chip.Movement.Moving.Add(
        [&](const ChipMove&, Core::Hold&) { chip.GetPresenter()->SetTrigger("OnImmediateReplace"); });
    Hit(1, 1);
    Wait(2);
    EXPECT_EQ(GetCell(1, 1).GetChip(), &chip);
    EXPECT_TRUE(IsSettled());
}

TEST_F(TeleportsTest, AChipThatIsHitOnItsWayThroughBurstsAtTheExit)
{
    Open("Red", 50, R"("rows": [ ".....", ".....", "#####", ".....", "....." ],
        "ways": { "doors": [ ".....", "abcde", ".....", "ABCDE", "....." ] })");
    // Two columns are used so that the second pass finds its door untouched. The hit comes after
    // one frame in the first and after three in the second, at different points of the way.
    for (const auto& [x, frames] : { std::pair(1, 1), std::pair(3, 3) }) {
        const Engine::Ref chip(GetChip(x, 3));
        const Engine::Ref view(chip->GetPresenter()->GetViewObject());
        GetCell(x, 1).GetChip()->DestroyChip(ChipRemoval::Raising);
        for (int frame = 0; frame < frames; ++frame)
            Engine::World::Current().Frame();
        Hit(x, 1);
        // The chip already belongs to the exit cell when it is hit. Its picture has to be moved
        // there at once, or it would burst where it was still falling.
        EXPECT_EQ(chip->GetCell(), &GetCell(x, 1));
        EXPECT_EQ(view->GetTransform().GetPosition(), GetCell(x, 1).GetTransform().GetPosition());
        Wait(0.5f);
        EXPECT_FALSE(chip);
    }
}

}
