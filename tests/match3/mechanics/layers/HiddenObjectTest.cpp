/*
 * Checks objects that lie below grass: when they are freed and counted, and how they are spread
 * over the board by seed. An object leaves only after the grass over its whole area has gone, and
 * the goal passes through a reaching state before it is reached. The fixture reads the provider
 * anew at each call, because the tests open levels one after another.
 */
#include "match3/mechanics/layers/HiddenObject.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/RequirementHelper.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"
#include "support/MechanicsLevel.h"

#include <gmock/gmock.h>

#include <set>

namespace Morvane::Match3 {

class HiddenObjectTest : public MechanicsLevel {
protected:
    const auto& GetObjects() { return Runner.Find<HiddenObjectProvider>()->GetHiddenObjects(); }
};

TEST_F(HiddenObjectTest, IsFreeWhenNothingCoversItAndCountsWhenItHasArrived)
{
    // The Bone at [1, 1] covers (1, 1) and (2, 1), so it takes both hits to free it. The grass at
    // (3, 0) hides nothing and is therefore no target for this goal.
    Open("Toys", 1, R"("rows": [ ".....", ".....", ".....", "....." ], "layers": {
        "grass": [ ".....", ".....", ".11..", "...1." ], "toys": [ [ "Bone", [1, 1] ] ] })");
    EXPECT_EQ(GetGoal().GetRequiredCount(), 1);
    EXPECT_TRUE(GetGoal().GetHelper()->IsCellToImpact(GetCell(2, 1), nullptr));
    EXPECT_FALSE(GetGoal().GetHelper()->IsCellToImpact(GetCell(3, 0), nullptr)) << "nothing below";
    Hit(1, 1);
    Wait(1);
    EXPECT_FALSE(GetGoal().IsReachingOrReached());
    // Taken only after the first hit has been refilled, so it refers to the new chip above the
    // open half of the Bone. That chip is not hit by anything later, and its end can only come
    // from the object rising.
    const Engine::Ref standing(GetChip(1, 1));
    Hit(2, 1);
    Wait(0.5f);
    EXPECT_FALSE(standing) << "it lifts what stands on it";
    EXPECT_TRUE(GetGoal().IsReaching());
    Wait(3);
    EXPECT_TRUE(GetGoal().IsReached());
    EXPECT_TRUE(GetObjects().empty());
}

TEST_F(HiddenObjectTest, LiesSomewhereElseBelowTheGrassWithEachSeed)
{
    const std::string board = R"("rows": [ "......", "......", "......", "......" ], "layers": {
        "grass": [ "111111", "111111", "......", "......" ], "moveToys": true,
        "toys": [ [ "Bone", [0, 3] ], [ "Bone", [0, 2] ], [ "Ball", [2, 2] ] ] })";
    std::set<std::string> arrangements;
    for (const int seed : { 1, 2, 3, 4, 5, 1 }) {
        Open("Toys", 1, board, seed);
        std::string arrangement;
        int covered = 0;
        for (const auto& object : GetObjects()) {
            const auto bounds = object->GetBounds();
            // Each number has one digit on a board of 6 by 4, so the text needs no separators
            // within an object. A Bone at [0, 3] that is 2 wide gives "032 ".
            arrangement += std::to_string(bounds.X) + std::to_string(bounds.Y) + std::to_string(bounds.Width) + " ";
            covered += int(object->GetCellsToRelease().size());
        }
        // Two Bones of 2 cells and a Ball of 4 make 8. A smaller sum would mean that an object
        // lies partly outside the 12 cells with grass or shares cells with another.
        EXPECT_EQ(covered, 8) << arrangement;
        arrangements.insert(arrangement);
    }
    // Six openings use five different seeds. More than one arrangement shows that the seed
    // matters, and a sixth would show that seed 1 gave something else the second time.
    EXPECT_GT(arrangements.size(), 1u);
    EXPECT_LE(arrangements.size(), 5u) << "the same seed gives the same arrangement";
}

TEST_F(HiddenObjectTest, StaysWhereItWasDrawnWhenThereIsNoOtherWay)
{
    // The Ball takes 2 by 2 cells, but only two cells have grass, so no place can cover it fully.
    // It keeps the drawn position, and the failed search is written to the log.
    Open("Toys", 1, R"("rows": [ ".....", ".....", ".....", "....." ], "layers": {
        "grass": [ ".....", ".....", "1....", "1...." ], "moveToys": true, "toys": [ [ "Ball", [0, 0] ] ] })");
    EXPECT_EQ(GetObjects().front()->GetBounds(), (Engine::RectInt { 0, 0, 2, 2 }));
    EXPECT_THAT(Log.Take(), testing::Contains(testing::HasSubstr("find any variation")));
}

}
