/*
 * Checks how goals count the chips that leave a drawn board. A test names its goals by letter,
 * starts the board and consumes single cells, then reads the goals by the order in which they were
 * added. Without a flight a counter moves at once; with one, the hit makes the goal sure and the
 * landing makes it count.
 */
#include "GoalsBoard.h"

#include "engine/SceneObject.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/levels/requirements/BonusItemConsumptionGoal.h"
#include "match3/levels/requirements/ChipCleanupRequirement.h"
#include "match3/levels/requirements/ChipConsumptionRequirement.h"
#include "match3/levels/requirements/ChipTagToGameObjectFactory.h"
#include "match3/levels/requirements/GoalDemand.h"
#include "match3/levels/requirements/IRequirementProjectile.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    // Cells are counted from the lower left, so the four red chips are at (0, 0), (2, 0), (1, 1)
    // and (0, 2). There are three G and two B.
    constexpr const char* Rows = R"(
        R G B Y
        G R Y B
        R G R Y
    )";

    /// Holds everything until the test lets it land.
    class SlowFlight final : public Core::BaseBehaviour, public IRequirementProjectile {
    public:
        // Locking both holds puts off what waits for them: the first keeps the chip in its cell,
        // the second keeps the counter from moving.
        void Activate(ChipComponent&, Core::Hold& impactEnd, RequirementInstance&, Core::Hold& counting) override
        {
            ImpactEnds.push_back(impactEnd.Lock());
            Landings.push_back(counting.Lock());
        }

        // Static, because the flights are made from a template and the test has no reference to
        // the copies. The test has to empty both lists itself.
        static inline std::vector<Core::Hold> ImpactEnds;
        static inline std::vector<Core::Hold> Landings;
    };

    REGISTER_TYPE(SlowFlight);

}

/// Goals of different families for the same chips once shut each other out.
TEST(ChipGoalsTest, EveryGoalForAChipCountsIt)
{
    GoalsBoard board(Rows);
    board.AddGoal<ChipConsumptionGoal>('R', 2);
    // This goal counts down what is still on the board, so it starts at 4 and is reached at 0.
    board.AddGoal<ChipCleanupRequirement>('R', 0);
    board.AddGoal<BonusItemConsumptionGoal>('R', 0);
    board.AddGoal<ChipConsumptionGoalWithoutFly>('G', 5);
    board.Start();
    auto& collected = board.GetGoal(0);
    auto& left = board.GetGoal(1);
    EXPECT_EQ(left.GetCounter(), 4);
    EXPECT_EQ(left.GetNormalizedProgress(), 0);

    board.Consume(0, 0);
    EXPECT_EQ(collected.GetCounter(), 1);
    EXPECT_EQ(left.GetCounter(), 3);
    // One of four red chips is gone.
    EXPECT_EQ(left.GetNormalizedProgress(), 0.25f);
    board.Consume(2, 0);
    // The third red chip: the first goal was complete with two and stays there, while the others
    // go on.
    board.Consume(0, 2);
    EXPECT_EQ(collected.GetCounter(), 2) << "a goal that is reached counts no more";
    board.Consume(1, 1);
    EXPECT_TRUE(left.IsReached());
    EXPECT_EQ(board.GetGoal(2).GetCounter(), 4);
    EXPECT_FALSE(board.GetGoal(2).IsReached());
    EXPECT_EQ(board.GetGoal(3).GetCounter(), 0);
}

TEST(ChipGoalsTest, AGoalIsSureAtTheHitAndReachedAtTheLanding)
{
    GoalsBoard board(Rows);
    board.AddGoal<ChipConsumptionGoal>('R', 2);
    auto flight = std::make_unique<Engine::SceneObject>("Flight");
    flight->Add<SlowFlight>();
    auto flights = std::make_shared<ChipTagToGameObjectFactory>();
    SetField(*flights, "_presentersMap",
        Core::KeyValueList<Engine::AssetRef<ChipTag>, Engine::Ref<Engine::SceneObject>> {
            { board.Colors[0], Engine::Ref(*flight) } });
    // Has to be set before Start, which hands it to the controller.
    board.Flights = flights;
    board.Start();
    auto& goal = board.GetGoal();

    board.Consume(0, 0);
    board.Consume(2, 0);
    // Two chips on their way are enough for a goal of two, although none has been counted yet.
    EXPECT_TRUE(goal.IsReaching());
    EXPECT_EQ(goal.GetCounter(), 0);
    // No flight holds this third chip, so its cell is empty at once while the other two still show
    // theirs.
    board.Consume(1, 1);
    EXPECT_EQ(SlowFlight::Landings.size(), 2) << "nothing flies to a goal that is sure";
    EXPECT_EQ(board.Show(), "RGBY\nG.YB\nRGRY\n") << "the chips keep their cells until they take off";

    // Letting go of these holds clears the cells but leaves the counter at 0, as it waits for the
    // landings.
    SlowFlight::ImpactEnds.clear();
    EXPECT_EQ(board.Show(), "RGBY\nG.YB\n.G.Y\n");
    // Destroying a hold releases it, and each landing counts one chip.
    SlowFlight::Landings.pop_back();
    EXPECT_EQ(goal.GetCounter(), 1);
    EXPECT_FALSE(goal.IsReached());
    SlowFlight::Landings.pop_back();
    EXPECT_TRUE(goal.IsReached());
}

TEST(ChipGoalsTest, AChipCountsForWhatItIsWhenItGoes)
{
    GoalsBoard board(Rows);
    board.AddGoal<ChipConsumptionGoal>('R', 5);
    board.AddGoal<ChipCleanupRequirement>('G', 0);
    board.Start();
    ChipTagSet red;
    red.Add(board.Colors[0]);
    // The chip at (1, 0) was drawn green. Tagged red before it is consumed, it counts for the red
    // goal, and the green ones left still drop from 3 to 2.
    board.ChipAt(1, 0).GetTags().SetOwnTags(red);
    board.Consume(1, 0);
    EXPECT_EQ(board.GetGoal(0).GetCounter(), 1);
    EXPECT_EQ(board.GetGoal(1).GetCounter(), 2) << "a chip that was to be cleared away is gone all the same";
}

TEST(ChipGoalsTest, ClearingTheBoardTakesInNewChipsUntilTheLastIsGone)
{
    GoalsBoard board(Rows);
    board.AddGoal<ChipCleanupRequirement>('B', 0);
    board.Start();
    auto& goal = board.GetGoal();
    // Empties the cell first and then puts a new blue chip in it.
    const auto addBlue = [&](int x, int y) {
        board.Consume(x, y);
        board.At(x, y).SetChip(board.Generation->InstantiateChip(*board.GetChipTemplate('B').Get<ChipComponent>(), {}));
    };
    // With gravity off the chips stay where they are, whichever cells are emptied around them.
    board.Gravity->SetEnabled(false);
    addBlue(0, 0);
    EXPECT_EQ(goal.GetCounter(), 3);
    // Three left of two at the start would give a progress below zero; it is held at 0.
    EXPECT_EQ(goal.GetNormalizedProgress(), 0) << "it was 2 at the start";
    for (const auto& cell : board.Grid->GetCells())
        if (cell->GetChip() && cell->GetChip()->GetObject().GetName().front() == 'B')
            board.Consume(cell->GetGridPosition().X, cell->GetGridPosition().Y);
    EXPECT_TRUE(goal.IsReached());
    // A goal that has been reached stays so, even when another blue chip appears.
    addBlue(2, 0);
    EXPECT_TRUE(goal.IsReached());
}

}
