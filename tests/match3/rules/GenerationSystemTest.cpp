#include "RulesBoard.h"

#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/moving/MovesSystem.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(GenerationSystemTest, TheBoardBeginsWithoutMatchesAndWithAMove)
{
    RulesBoard board(R"(
        . . . . . . .
        . . . . . . .
        . . . R R . .
        . . . . . . .
        . . . . . . .
        . . . . . . .
    )");
    board.AddGenerationRule("RGBY");
    board.Fill();
    EXPECT_EQ(board.Show().find('.'), std::string::npos);
    EXPECT_FALSE(board.Matches->HasMatches(GridArea::Whole));
    EXPECT_TRUE(board.Container.Resolve<PlayerActionCollector>()->HasPlayerActions());

    const auto filled = board.Show();
    board.Settle();
    EXPECT_EQ(board.Show(), filled);
}

TEST(GenerationSystemTest, GeneratorsFillWhatAMatchHasEmptied)
{
    RulesBoard board(R"(
        . . . . .
        . . . . .
        . . . . .
        . . R . .
        R R G . .
    )");
    board.AddGenerationRule("RGBYP");
    board.Fill();
    board.AddGenerators();
    board.Settle();
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(board.Show().find('.'), std::string::npos);
    EXPECT_FALSE(board.Matches->HasMatches(GridArea::Whole));
}

}
