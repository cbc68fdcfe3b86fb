/*
 * Checks ice, a layer that holds the chip in its cell until it is broken. The tests follow the
 * order in which a hit works: the ice takes it first, the chip stays unharmed, and only after the
 * break can the chip fall, match or be replaced. They also cover what lies above ice, such as
 * blockers and blankets, and the frame that is drawn around the iced cells. The level test at the
 * end opens a named level with its own runner instead of a drawn board.
 */
#include "engine/Error.h"
#include "engine/content/AssetStore.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/BezelTilemap.h"
#include "match3/rules/matching/MatchSystem.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class IceTest : public MechanicsLevel {
protected:
    Engine::Ref<BezelTilemap> FindFrame()
    {
        return Runner.Find<BezelSystem>()->GetTilemap(
            Engine::AssetStore::Current().Load<BezelBrush>("match3/frames/ice"));
    }
};

TEST_F(IceTest, TheFirstHitBreaksItAndFreesTheChip)
{
    // Column 4 is closed, so nothing can slide into column 5 from beside. When (5, 1) is emptied,
    // only the iced chip at (5, 2) could fill it, and the gap shows that the ice holds it.
    Open("Ice", 1,
        R"("rows": [ "....#.", "....#G", "....#B", "....#R" ], "layers": { "ice": [ "......", ".....*", "......", "......" ] })");
    const Engine::Ref chip(GetChip(5, 2));
    Hit(5, 1);
    Wait(1);
    EXPECT_EQ(GetCell(5, 2).GetChip(), chip) << "it can't fall";
    EXPECT_FALSE(chip->GetStatus().CanBeMoved());
    // The hole below does not count as unrest: the field is settled although (5, 1) is empty,
    // because nothing is able to move into it.
    EXPECT_TRUE(IsSettled());

    Hit(5, 2, "Match");
    EXPECT_EQ(FindLayer(5, 2)->GetHealth(), 1) << "nor be matched";
    Hit(5, 2, "Neighbour");
    // The counter drops only when the break has ended, not when the hit lands. Until then the
    // field is unsettled, which keeps the chip from being taken as at rest too early.
    EXPECT_EQ(GetGoal().GetCounter(), 1) << "the ice has to break first";
    EXPECT_FALSE(IsSettled());
    Wait(1);
    EXPECT_EQ(GetGoal().GetCounter(), 0);
    EXPECT_FALSE(FindLayer(5, 2));
    EXPECT_EQ(GetCell(5, 1).GetChip(), chip);
}

TEST_F(IceTest, ItsChipCantBeReplaced)
{
    Open("Ice", 1, R"("rows": [ "...", "...", "..." ], "layers": { "ice": [ "...", ".*.", "..." ] })");
    const Engine::Ref chip(GetChip(1, 1));
    EXPECT_THROW(Replace(1, 1, "red"), Engine::InvalidOperationError);
    Wait(0.1f);
    EXPECT_EQ(GetCell(1, 1).GetChip(), chip);
    // A refused replacement must not leave the field waiting for it, so the cell keeps its chip
    // and the board is at rest again.
    EXPECT_TRUE(IsSettled());
}

TEST_F(IceTest, AFreedChipMakesItsMatch)
{
    // The bottom row already has three reds, but the last is iced and the line does not match.
    // Breaking the ice has to start a new look for matches, as no chip moves to cause one.
    Open("Ice", 1, R"("rows": [ "GBG", "BGB", "RRR" ], "layers": { "ice": [ "...", "...", "..*" ] })");
    auto& frozen = GetChip(2, 0);
    const Engine::Ref chip(frozen);
    Hit(2, 0);
    Wait(2);
    EXPECT_FALSE(chip);
}

TEST_F(IceTest, WhatWasAimedAtTheIceDoesNotHitTheChip)
{
    Open("Ice", 1,
        R"("rows": [ "....", "....", ".R..", "...." ], "layers": { "ice": [ "....", "....", ".*..", "...." ] })");
    const Engine::Ref chip(GetChip(1, 1));
    // Scheduled while the ice is whole, so this impact belongs to the ice. The layer stays until
    // it has been performed as well, and it must not pass on to the chip that the first hit would
    // have freed.
    const auto later = Schedule(1, 1);
    Hit(1, 1);
    Wait(1);
    EXPECT_TRUE(FindLayer(1, 1));
    later->Perform();
    Wait(1);
    EXPECT_FALSE(FindLayer(1, 1));
    EXPECT_TRUE(chip);
}

TEST_F(IceTest, ALargerBlockerLeavesNothingBelowIt)
{
    for (const std::string kind : { "WideBox", "Fence" }) {
        // The text is joined from pieces, which gives for example { "kind": "WideBox", "health": 2
        // }. The blocker covers (0, 1) and (1, 1), and only (0, 1) is hit, so the ice at (1, 1)
        // gets no hit of its own and has to remain.
        Open("Ice", 1, R"("blockers": [ [ "b", { "kind": ")" + kind + R"(", "health": 2 } ] ],
            "rows": [ "....", "....", "bb..", "...." ], "layers": { "ice": [ "....", "....", ".*..", "...." ] })");
        const Engine::Ref covered(GetChip(1, 1));
        for (int i = 0; i < 2; ++i) {
            Hit(0, 1);
            Wait(1);
        }
        EXPECT_FALSE(covered) << kind;
        EXPECT_TRUE(FindLayer(1, 1)) << kind;
    }
}

TEST_F(IceTest, OneFrameGoesAroundAllThatIsLeft)
{
    Open("Ice", 1,
        R"("rows": [ "....", "....", "....", "...." ], "layers": { "ice": [ "....", "....", ".**.", "...." ] })");
    const auto frame = FindFrame();
    const auto getCorners = [&](int x) {
        const auto* tile = frame->GetTile({ x, 1 });
        // A place without a tile counts as one without corners, so a comparison with
        // CellCornerType() holds in both cases.
        return tile ? tile->CornerType : CellCornerType();
    };
    // Tile (2, 1) lies where the lower corners of the two iced cells meet: BottomRight belongs to
    // (1, 1) and BottomLeft to (2, 1). When (1, 1) breaks, only BottomLeft is left there, and tile
    // (1, 1) has no corner any more.
    EXPECT_EQ(getCorners(2), CellCornerType::BottomLeft | CellCornerType::BottomRight) << "below both";
    Hit(1, 1, "Strike");
    Wait(0.5f);
    EXPECT_EQ(getCorners(1), CellCornerType());
    EXPECT_EQ(getCorners(2), CellCornerType::BottomLeft);
}

TEST_F(IceTest, ABlanketKeepsItSafeAndLeavesItThere)
{
    Open("Ice", 1,
        R"("colors": "GBYP", "rows": [ "....#.", "....#G", "....#B", "R...#Y" ], "layers": {
            "ice": [ "......", ".....*", "......", "......" ],
            "blankets": [ { "chips": "Red", "count": 1, "area": [5, 2, 1, 1] } ] })");
    // Red is not among the colours, so the R at (0, 0) is the only red chip and the blanket opens
    // exactly when the test hits it. Until then both the hit on the ice and its frame are held
    // back.
    const Engine::Ref chip(GetChip(5, 2));
    Hit(5, 2, "Neighbour");
    Wait(1);
    EXPECT_TRUE(FindLayer(5, 2)) << "nothing reaches it yet";
    EXPECT_FALSE(FindFrame()->GetTile({ 5, 2 })) << "it would stick out";
    Hit(0, 0);
    Wait(3);
    EXPECT_TRUE(FindFrame()->GetTile({ 5, 2 }));
    Hit(5, 1);
    Wait(1);
    EXPECT_EQ(GetCell(5, 2).GetChip(), chip) << "the blanket has gone, but the ice still holds the chip";
    EXPECT_FALSE(chip->GetStatus().CanBeMoved());
    Hit(5, 2, "Neighbour");
    Wait(1);
    EXPECT_EQ(GetGoal().GetCounter(), 0);
}

/// It would look like a match that the game has overlooked.
TEST(IceLevelTest, NoThreeAlikeLieInALineAtTheStart)
{
    LevelRunner runner;
    for (const int seed : { 1, 2, 3, 61 }) {
        runner.OpenNamed("05-pond", seed);
        // Fetched again after each opening, so that the check runs on the level just opened. Every
        // cell is asked, iced ones included, since ice hides a line from matching but not from the
        // eye.
        const auto matches = runner.Find<MatchSystem>();
        for (const auto& cell : runner.GetGrid().GetCells())
            EXPECT_FALSE(matches->LooksLikeMatch(cell->GetGridPosition(), GridArea::Whole)) << seed;
    }
}

}
