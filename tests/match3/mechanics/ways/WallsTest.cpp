/*
 * Checks that a wall stops moves and falling chips, and that it breaks only when both its sides
 * are struck together. SetUp opens a fresh board for each test, and HasWall asks for the wall
 * between (1, 1) and (2, 1).
 */
#include "match3/board/moving/MovesSystem.h"
#include "match3/mechanics/ways/WallSystem.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

/// A wall between (1, 1) and (2, 1), and one below (3, 2).
class WallsTest : public MechanicsLevel {
protected:
    void SetUp() override
    {
        Open("Red", 50, R"("rows": [ ".....", ".....", ".....", "....." ],
            "ways": { "walls": [ ".....", "..._.", ".|...", "....." ] })");
    }

    bool HasWall() { return Runner.Find<WallSystem>()->HasWall({ 2, 1 }, { 1, 1 }); }
};

TEST_F(WallsTest, NothingMovesAcross)
{
    const auto moves = Runner.Find<MovesSystem>();
    EXPECT_FALSE(moves->IsMovePossible(GetCell(1, 1), &GetCell(2, 1)));
    EXPECT_FALSE(moves->IsMovePossible(GetCell(2, 1), &GetCell(1, 1)));
    EXPECT_TRUE(moves->IsMovePossible(GetCell(1, 1), &GetCell(1, 2)));
    // The chip rests on the wall below (3, 2), so the emptied cell (3, 1) can refill only from the
    // side.
    const Engine::Ref above(GetChip(3, 2));
    Hit(3, 1);
    Wait(2);
    EXPECT_EQ(GetCell(3, 2).GetChip(), above);
    EXPECT_FALSE(GetCell(3, 1).IsEmpty()) << "chips come from aside";
}

TEST_F(WallsTest, OnlyAHitOnBothSidesAtOnceBreaksIt)
{
    Hit(1, 1);
    Hit(2, 1);
    Wait(2);
    EXPECT_TRUE(HasWall());
    const auto cancelled = Schedule(2, 1);
    const auto performed = Schedule(1, 1);
    cancelled->Cancel();
    performed->Perform();
    Wait(2);
    EXPECT_TRUE(HasWall());
    // Both impacts are pending before either is performed; performed one after the other, as
    // above, they do not add up.
    const auto left = Schedule(1, 1);
    const auto right = Schedule(2, 1);
    left->Perform();
    right->Perform();
    EXPECT_FALSE(HasWall());
}

}
