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
    { const auto ccc = board.CreateChip('R').GetObject().GetParent(); (void)ccc;
      for (const auto& cell : board.Grid->GetCells()) std::printf("%d%d:%s s%d m%d c%x\n", cell->GetGridPosition().X, cell->GetGridPosition().Y, cell->GetChip() ? cell->GetChip()->GetObject().GetName().c_str() : "-", cell->IsStable(), cell->GetChip() ? cell->GetChip()->Movement.IsMoving() : 0, cell->GetChip() ? board.Matches->GetColors(*cell->GetChip()) : 0); }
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
