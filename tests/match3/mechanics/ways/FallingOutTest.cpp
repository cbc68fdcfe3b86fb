/*
 * Checks fish, which are collected by falling to an exit and not by being hit. The shared board
 * has the fish at (2, 2) and the exit at (2, 0), so the two chips between them must go first. The
 * tests follow the fish down, look at its animation and ask the goal's helper where to aim.
 */
#include "engine/SceneObject.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/RequirementHelper.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

/// Fish over other chips, with an exit below.
class FallingOutTest : public MechanicsLevel {
protected:
    static constexpr const char* OneFish = R"("rows": [ ".....", "..F..", ".....", "....." ],
        "ways": { "doors": [ ".....", ".....", ".....", "..v.." ] })";
};

TEST_F(FallingOutTest, AFishLeavesWhereItsWayEnds)
{
    Open("Fish", 2, OneFish);
    Hit(2, 2);
    Wait(0.5f);
    EXPECT_EQ(Count("Fish"), 1) << "nothing else takes it";
    // Each chip removed below lets the fish down by one cell: to (2, 1) now, and to the exit with
    // the hit on (2, 0). The counter stays at 0 until it has left.
    Hit(2, 1);
    Wait(1);
    EXPECT_EQ(Count("Fish"), 1);
    EXPECT_EQ(GetGoal().GetCounter(), 0);
    Hit(2, 0);
    Wait(3);
    EXPECT_EQ(Count("Fish"), 0);
    EXPECT_EQ(GetGoal().GetCounter(), 1);
    EXPECT_FALSE(GetCell(2, 0).IsEmpty()) << "other chips stay";
}

TEST_F(FallingOutTest, AFishIsGladWhenItHasComeNearer)
{
    Open("Fish", 2, OneFish);
    const auto player = GetChip(2, 2).GetPresenter()->GetViewObject().GetInChildren<Engine::ClipPlayer>();
    // The chip above the fish goes, which does not move the fish, so nothing is played. Only the
    // hit below it brings it nearer.
    Hit(2, 3);
    Wait(0.7f);
    EXPECT_FALSE(player->IsPlaying());
    Hit(2, 1);
    Wait(0.7f);
    EXPECT_TRUE(player->IsPlaying());
}

TEST_F(FallingOutTest, OneThatBeginsInTheExitLeavesAtOnce)
{
    Open("Fish", 2, R"("rows": [ ".....", ".....", ".....", "..F.." ],
        "ways": { "doors": [ ".....", ".....", ".....", "..v.." ] })");
    // Nothing is hit here: a fish that starts on the exit has to leave by itself.
    Wait(4);
    EXPECT_EQ(Count("Fish"), 0);
    EXPECT_EQ(GetGoal().GetCounter(), 1);
}

TEST_F(FallingOutTest, TheGoalAimsAtWhatLiesBelow)
{
    Open("Fish", 1, OneFish);
    const auto helper = GetGoal().GetHelper();
    ASSERT_TRUE(helper);
    EXPECT_TRUE(helper->IsCellToImpact(GetCell(2, 0), nullptr));
    EXPECT_FALSE(helper->IsCellToImpact(GetCell(2, 2), nullptr)) << "not at the fish itself";
    EXPECT_FALSE(helper->IsCellToImpact(GetCell(2, 3), nullptr));
    RequirementHelper::Cells cells(2);
    helper->FindCellsToImpact(nullptr, cells);
    // The cells found are (2, 1) and (2, 0), the whole way between the fish and the exit. What
    // lies above it would not help it down.
    EXPECT_EQ(cells.GetCount(), 2);
    EXPECT_TRUE(cells.Contains(Engine::Ref(GetCell(2, 1))));
}

}
