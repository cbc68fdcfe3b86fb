/*
 * Checks which chips a consumption goal offers as targets and what the board learns about the
 * demand. The fixture draws a board with reds at (0, 0), (2, 1) and (3, 2), wires a helper into
 * the settings of a red chip and asks for nine reds. The tests then take the helper from the goal
 * and compare the positions it finds, while chips are scheduled, consumed or nested. Goals are
 * added before Start, and the demand is read after it.
 */
#include "GoalsBoard.h"

#include "engine/SceneObject.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/levels/requirements/ChipConsumptionRequirement.h"
#include "match3/levels/requirements/ChipTagRequirementHelpers.h"
#include "match3/levels/requirements/GoalDemand.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    /// Red chips are wanted.
    class RequirementHelperTest : public testing::Test {
    protected:
        RequirementHelperTest()
        {
            Helper.Add<CommonChipConsumptionRequirementHelper>();
            // The settings are reached through a chip and are const there, hence the cast. The
            // goal finds its helper by way of them.
            SetField(
                const_cast<ChipComponentSettings&>(Board.ChipAt(0, 0).GetSettings()), "_helper", Engine::Ref(Helper));
            // The containers of the cells show chips of any colour, while a container made later,
            // such as that of a shell, does not until a test sets it.
            for (const auto& cell : Board.Grid->GetCells())
                SetField(*cell->GetObject().Get<ChipContainerComponent>(), "_visibleChipTags", GetAllTags());
            Board.AddGoal<ChipConsumptionGoal>('R', 9);
        }

        ChipTagSet GetAllTags()
        {
            ChipTagSet tags;
            for (const auto& color : Board.Colors)
                tags.Add(color);
            return tags;
        }
        /// Positions in the order of finding: "(0, 0) (2, 1)".
        std::string FindTargets(int count)
        {
            RequirementHelper::Targets targets(count);
            Board.GetGoal().GetHelper()->FindTargets(nullptr, targets);
            std::string text;
            for (const auto& target : targets) {
                const auto position = target->GetCell()->GetGridPosition();
                // The digits stand together, so (2, 1) becomes "21 ", which is clear as long as
                // coordinates stay below ten.
                text += std::to_string(position.X) + std::to_string(position.Y) + ' ';
            }
            return text;
        }

        GoalsBoard Board { R"(
            G B Y R
            B G R Y
            R B Y G
        )" };
        Engine::SceneObject Helper { "Helper" };
    };

}

TEST_F(RequirementHelperTest, AimsAtWhatTheGoalStillNeeds)
{
    Board.Start();
    EXPECT_EQ(FindTargets(9), "00 21 32 ");
    EXPECT_EQ(FindTargets(2), "00 21 ") << "no more than asked for";

    // A scheduled consumption already claims the chip, and cancelling it makes the chip a target
    // again.
    const auto planned = Board.ChipAt(2, 1).Impacts.ScheduleConsumption(Board.Hit);
    EXPECT_EQ(FindTargets(9), "00 32 ") << "two missiles never aim at one chip";
    planned->Cancel();
    EXPECT_EQ(FindTargets(9), "00 21 32 ");
}

TEST_F(RequirementHelperTest, ATargetTellsWhenItsChipHasGone)
{
    Board.Start();
    RequirementHelper::Targets targets(1);
    Board.GetGoal().GetHelper()->FindTargets(nullptr, targets);
    int changes = 0;
    const auto listening = (*targets.begin())->RequiredElementChanged.Add([&] { ++changes; });
    // The one target is the red at (0, 0), so losing the blue beside it must not be reported.
    Board.Consume(1, 0);
    EXPECT_EQ(changes, 0);
    Board.Consume(0, 0);
    EXPECT_GT(changes, 0);
}

TEST_F(RequirementHelperTest, NestedChipsAreTargetsWhereTheyShow)
{
    auto& shell = Board.CreateChip('O');
    // The shell takes the tags of the blue chip at (1, 0), so it is no red target itself.
    shell.GetTags().SetOwnTags(Board.ChipAt(1, 0).GetTags().GetOwnTags());
    // The red chip is picked up before the shell takes its place in the cell, then put inside the
    // shell.
    auto inner = Board.At(0, 0).GetChip();
    Board.At(0, 0).SetChip(shell);
    shell.GetContainer()->SetChip(inner);
    Board.Start();
    EXPECT_EQ(FindTargets(9), "21 32 ") << "hidden in the shell";

    SetField(*shell.GetContainer(), "_visibleChipTags", GetAllTags());
    EXPECT_EQ(FindTargets(9), "00 21 32 ");
    EXPECT_FLOAT_EQ(Board.Demand->GetCellRatio(Board.At(0, 0)), 0.95f) << "one chip lies around it";
    EXPECT_EQ(Board.Demand->GetCellRatio(Board.At(2, 1)), 1);
    // (1, 1) holds a green chip, which no goal here asks for.
    EXPECT_EQ(Board.Demand->GetCellRatio(Board.At(1, 1)), 0);
}

TEST_F(RequirementHelperTest, TheBoardHearsWhatTheGoalsStillWant)
{
    Board.AddGoal<ChipConsumptionGoal>('G', 2);
    Board.Start();
    const auto& red = Board.Colors[0];
    const auto& green = Board.Colors[1];
    const auto& demand = *Board.Demand;
    // The first area is the cell of the red at (2, 1), the second that of the blue at (1, 0).
    EXPECT_TRUE(Board.Demand->HasTargetsIn({ 2, 1, 1, 1 }));
    EXPECT_FALSE(Board.Demand->HasTargetsIn({ 1, 0, 1, 1 }));
    EXPECT_EQ(demand.GetRequiredCount(*green), 2);
    EXPECT_EQ(demand.GetCollectedTag(), red.Get());
    // The second argument is the tag whose own demand is left out: the red chip is wanted apart
    // from green, but not apart from red.
    EXPECT_TRUE(demand.IsChipNeeded(Board.ChipAt(0, 0), *green));
    EXPECT_FALSE(demand.IsChipNeeded(Board.ChipAt(0, 0), *red)) << "nobody else wants it";

    // Green is still wanted, yet the collected tag does not pass on to it.
    Board.GetGoal().SetReached();
    EXPECT_EQ(demand.GetCollectedTag(), nullptr) << "it stays with the first goal";
    EXPECT_FALSE(demand.IsChipNeeded(Board.ChipAt(0, 0), *green));
    EXPECT_FALSE(Board.Demand->HasTargetsIn({ 2, 1, 1, 1 }));
}

}
