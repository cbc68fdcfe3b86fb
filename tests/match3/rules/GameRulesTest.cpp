/*
 * Runs the game's pattern asset over small drawn boards and compares the priority and size of the
 * match found at the bottom left cell.
 */
#include "RulesBoard.h"

#include "engine/content/AssetStore.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/rules/matching/Match.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

/// The game's own patterns: the rarest shape wins wherever several fit.
TEST(GameRulesTest, ShapesByRarity)
{
    struct Case {
        const char* Rows; ///< asked at the bottom left
        int Priority;
        size_t Count;
    };
    // In the case of priority 30 the upper R is left out, since two in a column make no line; in
    // that of 20 a square of four takes the fifth R along.
    const Case cases[] = {
        { "R R R R R\nR . . . .\nG . . . .", 0, 0 },
        { "R . . . .\nR . . . .\nR R R R R", 50, 7 },
        { "R . . . .\nR . . . .\nR R R . .", 40, 5 },
        { "R . . . .\nR R R R .", 30, 4 },
        { "R R . . .\nR R R . .", 20, 5 },
        { "R . . . .\nR R R . .", 10, 3 },
        { "R G R R .\nR R G R .", 0, 0 },
    };
    for (const auto& [rows, priority, count] : cases) {
        RulesBoard board(rows);
        SetField(
            *board.Matches, "_rules", Engine::AssetStore::Current().Load<MatchingRulesMatch3>("match3/rules/patterns"));
        board.Container.Bind(board.Hit, "ChipReplace");
        const auto match = board.Matches->FindMatch({ 0, 0 }, GridArea::Whole);
        // No match reads as priority 0 with 0 positions.
        EXPECT_EQ(match ? match->GetPriority() : 0, priority) << rows;
        EXPECT_EQ(match ? match->GetPositions().size() : 0, count) << rows;
    }
}

}
