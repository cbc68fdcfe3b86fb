/*
 * Checks what moves and swaps do to a board of one row, R G B Y. The fixture adds a word to Diary
 * for the swap and move events it listens to, so a test can compare the whole course of events as
 * one text. The tests make a move or a swap, mostly let the board settle, and then look at Diary,
 * at the chips that Show gives, or at the stability of cells and field.
 */
#include "match3/board/moving/IMoveRestriction.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

class MovesTest : public testing::Test {
protected:
    void SetUp() override
    {
        // Makes a handler that adds its word and a blank, which is why the expected texts end in a
        // blank. MoveDenied passes arguments, so it gets a handler of its own.
        const auto note = [this](const char* word) { return [this, word] { Diary += std::string(word) + " "; }; };
        _subscriptions.push_back(Field.Swaps->SwappingIn.Add(note("in")));
        _subscriptions.push_back(Field.Swaps->SwappingBack.Add(note("back")));
        _subscriptions.push_back(Field.Moves->MoveSucceeding.Add(note("succeeding")));
        _subscriptions.push_back(Field.Moves->MoveSucceed.Add(note("succeed")));
        _subscriptions.push_back(Field.Swaps->SwapsFinished.Add(note("finished")));
        _subscriptions.push_back(
            Field.Moves->MoveDenied.Add([this](CellComponent&, Direction) { Diary += "denied "; }));
        Field.Settle();
    }

    Board Field { R"(
        R G B Y
    )" };
    std::string Diary;

private:
    // Declared after Diary and Field and therefore destroyed before them, so no handler outlives
    // the text it writes to.
    std::vector<Engine::Subscription> _subscriptions;
};

TEST_F(MovesTest, ASwapWithoutAMatchGoesBack)
{
    Field.Moves->MakeMove(Field.At(0, 0), Direction::Right);
    EXPECT_EQ(Field.Show(), "GRBY\n") << "the board knows at once";
    EXPECT_FALSE(Field.At(0, 0).IsStable());
    Field.Settle();
    EXPECT_EQ(Field.Show(), "RGBY\n");
    EXPECT_EQ(Diary, "in back finished ");
    EXPECT_FALSE(Field.Controls->IsModeEnabled(Field.MoveRestriction));
}

TEST_F(MovesTest, ASwapWithAMatchCountsAsAMove)
{
    // The returned function is the work of the match. It runs between MoveSucceeding and
    // MoveSucceed, and the chips then stay exchanged.
    Field.Judge = [this](CellComponent&, CellComponent&) { return [this] { Diary += "consume "; }; };
    Field.Moves->MakeMove(Field.At(0, 0), Direction::Right);
    Field.Settle();
    EXPECT_EQ(Field.Show(), "GRBY\n");
    EXPECT_EQ(Diary, "in succeeding consume succeed finished ");
}

TEST_F(MovesTest, SwapsRunSideBySideUnlessTheyShareACell)
{
    Field.Swaps->SwapChips(Field.At(0, 0), Field.At(1, 0));
    // Refused, because cell 1 still belongs to the first swap. The other two turn RGBY into GRBY
    // and then GRYB; with this one the row would have read GBYR.
    Field.Swaps->SwapChips(Field.At(1, 0), Field.At(2, 0));
    Field.Swaps->SwapChips(Field.At(2, 0), Field.At(3, 0));
    EXPECT_EQ(Field.Show(), "GRYB\n");
    Field.Settle();
    EXPECT_EQ(Diary, "in in back back finished ");
}

/// The cells must not wait for a chip that can no longer arrive.
TEST_F(MovesTest, ASwapEndsWhenItsChipIsDestroyedOnTheWay)
{
    auto& chip = Field.ChipAt(0, 0);
    Core::Hold view;
    // Locks the end of the movement as a view would, and never lets go. The swap can then end only
    // through the destruction of the chip.
    const auto moving = chip.Movement.Moving.Add([&](const ChipMove&, Core::Hold& end) { view = end.Lock(); });
    Field.Moves->MakeMove(Field.At(0, 0), Direction::Right);
    Field.Run(5);
    EXPECT_FALSE(Field.At(0, 0).IsStable());
    chip.DestroyChip(ChipRemoval::Raising);
    Field.Settle();
    EXPECT_TRUE(Field.Stabilization->IsFieldStable());
    EXPECT_TRUE(Field.At(0, 0).IsStable());
}

TEST_F(MovesTest, WhatComesInPlaceOfADestroyedChipIsNotSwappedBack)
{
    auto& chip = Field.ChipAt(0, 0);
    Core::Hold view;
    const auto moving = chip.Movement.Moving.Add([&](const ChipMove&, Core::Hold& end) { view = end.Lock(); });
    // Fills the cell as soon as it settles without a chip. The check for emptiness keeps a chip
    // that is already there from being replaced.
    const auto filling = Field.At(1, 0).StabilizedConcrete.Add([this](CellComponent& cell) {
        if (cell.IsEmpty())
            cell.SetChip(Field.CreateChip('P'));
    });
    Field.Moves->MakeMove(Field.At(0, 0), Direction::Right);
    Field.Run(5);
    chip.DestroyChip(ChipRemoval::Raising);
    Field.Settle();
    // G has moved to cell 0, and P stands where R was heading. Swapping back would have given
    // PGBY.
    EXPECT_EQ(Field.Show(), "GPBY\n");
}

TEST_F(MovesTest, MovesAreDeniedWhereNothingCanBeExchanged)
{
    class Refusal final : public Engine::Object, public IMoveRestriction {
        bool IsMovePossible(const CellComponent&, const CellComponent&) const override { return false; }
    } refusal;

    Field.Moves->MakeMove(Field.At(0, 0), Direction::Left);
    EXPECT_EQ(Diary, "denied ") << "off the board";
    Field.At(1, 0).Processes.Begin(Field.Busy);
    Field.Moves->MakeMove(Field.At(0, 0), Direction::Right);
    EXPECT_EQ(Diary, "denied denied ") << "onto a busy cell";
    // The cell must be free again, or the third denial would not show that the restriction works.
    Field.At(1, 0).Processes.End(Field.Busy);
    Field.Moves->RegisterMoveRestriction(refusal);
    Field.Moves->MakeMove(Field.At(0, 0), Direction::Right);
    EXPECT_EQ(Diary, "denied denied denied ") << "restricted";
    Field.Moves->UnregisterMoveRestriction(refusal);
    EXPECT_TRUE(Field.Moves->IsMovePossible(Field.At(0, 0), &Field.At(1, 0)));
}

}
