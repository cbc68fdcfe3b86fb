/*
 * Covers what a line of four leaves behind: one special chip, drawn S. UseSpecialMatches sets two
 * patterns, four in a line for the special asset and three for the common one; a test then makes a
 * move and lets the board settle. The fixture shares the asset with the pattern, so a test can
 * still change it after the set-up.
 */
#include "RulesBoard.h"

#include "match3/board/Match3Ids.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/matching/MatchCreationAssetSpecialChip.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Match3 {

class MatchSpecialTest : public testing::Test {
protected:
    /// Matches of four leave an S.
    void UseSpecialMatches(RulesBoard& board)
    {
        board.Container.Bind(board.Hit, Match3Ids::ChipReplace);
        Special->SpecialChip = board.GetChipTemplate('S').Get<ChipComponent>();
        Special->ImpactPriority.Value = 90;
        board.SetPatterns({ CreateLinePattern(Engine::AssetRef<MatchCreationAsset>(Special), 4, 1),
            CreateLinePattern(board.CommonMatch, 3) });
    }

    std::shared_ptr<MatchCreationAssetSpecialChip> Special = std::make_shared<MatchCreationAssetSpecialChip>();
};

TEST_F(MatchSpecialTest, ALongMatchLeavesASpecialChipWhereThePlayerMoved)
{
    RulesBoard board(R"(
        B G P B
        R R G R
        Y P R Y
    )");
    UseSpecialMatches(board);
    // The R goes up to (2, 1) and completes R R R R there, so S appears at that cell. B, G and B
    // fall into the other three.
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Run(10);
    EXPECT_EQ(board.Show(), "BGPB\nRRRR\nYPGY\n") << "the chips are still on their way into the new one";
    board.Settle();
    EXPECT_EQ(board.Show(), "..P.\nBGSB\nYPGY\n");
}

/// As a toy does that is uncovered.
TEST_F(MatchSpecialTest, TheOtherMatchOfTheMoveMayHitTheLongOne)
{
    RulesBoard board("R R G R\nG G R Y");
    UseSpecialMatches(board);
    const auto impacts = board.Container.Resolve<ImpactSystem>();
    // The move also makes G G G in the bottom row. When the G at (0, 0) is consumed, this handler
    // hits (2, 1), the very cell where S is to appear. S must survive that and fall to (2, 0).
    const auto hit = board.ChipAt(0, 0).Impacts.Consumed.Add([&](ChipComponent&, const ImpactTypeRef&) {
        impacts->ScheduleImpact(board.At(2, 1), -1, board.Hit)->PerformUnlessCancelled();
    });
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(board.Show(), "....\n..SY\n");
}

TEST_F(MatchSpecialTest, WithoutATemplateTheChipsJustGo)
{
    RulesBoard board("R R G R\nY P R Y");
    UseSpecialMatches(board);
    // This has to follow UseSpecialMatches, which sets the template itself.
    Special->SpecialChip = nullptr;
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(board.Show(), "....\nYPGY\n");
}

/// The cell under the player's chip keeps another one, so the special chip appears elsewhere.
TEST_F(MatchSpecialTest, ACellThatKeepsAChipIsNoPlaceForTheSpecialOne)
{
    RulesBoard board("R R G R\nY P R Y");
    UseSpecialMatches(board);
    // Set before the move, while the chip is still at (2, 0). With a health of 2 it survives the
    // match and stays at (2, 1).
    board.ChipAt(2, 0).GetHealthController().SetValue(2);
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Settle();
    const auto shown = board.Show();
    // Index 2 of the drawing is (2, 1). The top row then holds this R, one S and two dots.
    EXPECT_EQ(shown[2], 'R') << shown;
    EXPECT_EQ(std::ranges::count(shown, 'S'), 1) << shown;
    EXPECT_EQ(std::ranges::count(shown, '.'), 2) << shown;
}

}
