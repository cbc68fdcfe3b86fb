/*
 * Checks what a shuffle must keep and what it must bring about: the same chips, no ready match, at
 * least one possible move. Silent shuffles are judged right after the call, animated ones after
 * the board has settled. Moves are read from the PlayerActionCollector and matches from a fresh
 * probe, so the results do not rest on the shuffle's own word. Two tests repeat the shuffle from
 * many points of the random sequence.
 */
#include "RulesBoard.h"

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    // Turns a board into its sorted characters, line ends included. Two boards compare equal when
    // they hold the same chips, wherever these stand.
    std::string SortChips(std::string board)
    {
        std::ranges::sort(board);
        return board;
    }

}

TEST(ShuffleTest, ABoardWithAMoveStaysAsItIs)
{
    // The R at the lower right can go up to complete the top row, so there is nothing to shuffle,
    // and success is still reported.
    RulesBoard board("R R G\nG B R");
    EXPECT_TRUE(board.Shuffle->TryShuffle(ShuffleMode::Silent));
    EXPECT_EQ(board.Show(), "RRG\nGBR\n");
}

TEST(ShuffleTest, ReadyMatchesGoAndMovesCome)
{
    // The top row begins with four R, a match that is there before anybody moves.
    RulesBoard board(R"(
        R R R R B
        G B Y P G
        P Y G B P
        B P Y G R
        Y G B P Y
    )");
    const auto before = board.Show();
    EXPECT_TRUE(board.Shuffle->TryShuffle(ShuffleMode::Silent));
    EXPECT_EQ(SortChips(board.Show()), SortChips(before));
    EXPECT_FALSE(board.Matches->CreateProbe()->HasMatches());
    EXPECT_FALSE(board.Container.Resolve<PlayerActionCollector>()->CollectPlayerActions().empty());
}

TEST(ShuffleTest, ANewMoveLeavesNoMatch)
{
    // The drawing has four chips of each colour and no swap that makes three. Each round skips a
    // different number of random values, so that forty different starts are tried.
    for (int drawn = 0; drawn < 40; ++drawn) {
        RulesBoard board(R"(
            R G B Y
            B Y R G
            R G B Y
            B Y R G
        )");
        for (int i = 0; i < drawn; ++i)
            board.Random.Next();
        EXPECT_TRUE(board.Shuffle->TryShuffle(ShuffleMode::Silent));
        EXPECT_FALSE(board.Matches->CreateProbe()->HasMatches()) << drawn << "\n" << board.Show();
    }
}

// The centre cell is told to take no part in generated moves, and the cell above it keeps the chip
// of the layout. Both settings must be in place before the shuffle.
TEST(ShuffleTest, ACellCanBeKeptFreeOfMoves)
{
    const auto kept = Core::JsonNodeSerializer::DeserializeText(
        R"({ "gridPosition": { "x": 2, "y": 2 }, "isMoveGenEnabled": false })");
    for (int drawn = 0; drawn < 20; ++drawn) {
        RulesBoard board(R"(
            R G B Y R
            B Y R G B
            G R B R Y
            B Y P G B
            R G B Y R
        )");
        for (int i = 0; i < drawn; ++i)
            board.Random.Next();
        // Made anew each round from the same parsed text, which lives outside the loop.
        Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*kept));
        board.At(2, 2).Sync(state);
        board.At(2, 3).OnLevelBuilt(); // the layout has drawn its chip
        const auto chipOfLayout = board.At(2, 3).GetChip();
        EXPECT_TRUE(board.Shuffle->TryShuffle(ShuffleMode::Silent)) << drawn;
        // Compares the chip itself, not its letter: another chip of the same colour would not do.
        EXPECT_EQ(board.At(2, 3).GetChip(), chipOfLayout) << drawn;
        const auto moves = board.Container.Resolve<PlayerActionCollector>()->CollectPlayerActions();
        EXPECT_FALSE(moves.empty());
        for (const auto& action : moves) {
            // The cast to a reference throws if an action is anything but a chip move.
            const auto& move = dynamic_cast<const ChipMovePlayerAction&>(*action);
            EXPECT_TRUE(move.Source != &board.At(2, 2) && move.Target != &board.At(2, 2)) << board.Show();
        }
    }
}

/// Two of each colour can never match: the shuffle must say so in reasonable time, and leave the chips alone.
TEST(ShuffleTest, AHopelessBoardComesBackUnchanged)
{
    // R, G and B come twice, Y and P once, so no arrangement has a line of three.
    RulesBoard board(R"(
        R G B Y
        P R G B
    )");
    const auto before = board.Show();
    EXPECT_FALSE(board.Shuffle->TryShuffle(ShuffleMode::Silent));
    EXPECT_EQ(board.Show(), before);
    EXPECT_EQ(board.Log.Take().size(), 1u);
    EXPECT_TRUE(board.Shuffle->IsStable());
}

TEST(ShuffleTest, OneChipCannotBeShuffled)
{
    RulesBoard board("R");
    // Has to listen before the call, or a failure raised during it would be missed.
    const Counter failures(board.Shuffle->ShuffleFailed);
    EXPECT_FALSE(board.Shuffle->TryShuffle(ShuffleMode::Animated));
    board.Settle();
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(board.Log.Take(), std::vector<std::string> { "ShuffleSystem: Not enough cells to perform shuffling" });
}

TEST(ShuffleTest, DuringTheLevelItTakesATimeAndMovesEveryChip)
{
    RulesBoard board(R"(
        R G B Y P R
        B Y P R G B
        P R G B Y P
        G B Y P R G
    )");
    std::vector<Engine::Ref<ChipComponent>> before;
    // Kept in the order of GetCells(), because the loop at the end compares cell by cell with the
    // same index. A cell may get the same colour again, but not the same chip.
    for (const auto& cell : board.Grid->GetCells())
        before.push_back(cell->GetChip());
    EXPECT_TRUE(board.Shuffle->TryShuffle(ShuffleMode::Animated));
    EXPECT_FALSE(board.Shuffle->IsStable());
    board.Settle();
    EXPECT_TRUE(board.Shuffle->IsStable());
    EXPECT_FALSE(board.Container.Resolve<PlayerActionCollector>()->CollectPlayerActions().empty());
    for (size_t i = 0; i < before.size(); ++i)
        EXPECT_NE(board.Grid->GetCells()[i]->GetChip(), before[i]) << i;
}

}
