/*
 * Checks how much the impacts that are scheduled at a moment are worth in all. Goals and chip
 * criteria each add their part, and an impact counts from its scheduling until it is cancelled or
 * performed. The tests therefore schedule, read the weight and cancel, without letting the hits
 * happen.
 */
#include "match3/board/impact/Impact.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementHelper.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/rules/weights/ChipImpactWeightCalculator.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using ImpactWeightTest = MechanicsLevel;

TEST_F(ImpactWeightTest, AGoalTakesPartWithAShareForEachOfItsChips)
{
    Open("Red", 4, R"("colors": "GB", "rows": [ "RGB", "GBG", "BGB" ])");
    const auto weights = Runner.Find<ImpactWeightSystem>();
    const auto helper = Runner.Find<IGoalsSystem>()->GetGoals().front()->GetHelper();
    helper->SetRequirementWeight(10);
    const auto red = Schedule(0, 2);
    const auto other = Schedule(1, 2);
    // The goal wants 4 red chips and weighs 10, so one red chip is worth 10 / 4 = 2.5. The impact
    // on the green chip at (1, 2) adds nothing.
    EXPECT_FLOAT_EQ(weights->CalculateWeight(), 2.5f);
    helper->UnregisterWeightCriterion();
    EXPECT_EQ(weights->CalculateWeight(), 0);
    red->Cancel();
    other->Cancel();
}

TEST_F(ImpactWeightTest, HitsAreWorthMoreAboveSomethingHidden)
{
    // Gives 1 for each chip that is aimed at, a plain base from which the share of the hidden
    // object can be told apart.
    class EachChip final : public Engine::Object, public IChipImpactWeightCriterion {
        float CalculateImpactWeight(const ChipImpactInfo&) const override { return 1; }
    } eachChip;
    Open("Toys", 1, R"("rows": [ ".....", ".....", ".....", "....." ], "layers": {
        "grass": [ ".....", ".....", ".11..", "...1." ], "toys": [ [ "Bone", [1, 1] ] ] })");
    const auto weights = Runner.Find<ImpactWeightSystem>();
    const auto chipWeights = Runner.Find<ChipImpactWeightCalculator>();
    chipWeights->RegisterCriterion(eachChip);
    const auto getWeight = [&](int x, int y) {
        const auto impact = Schedule(x, y);
        const float weight = weights->CalculateWeight();
        // Cancelled before the next reading, or the impacts of earlier calls would be added to it.
        impact->Cancel();
        return weight;
    };
    EXPECT_EQ(weights->CalculateWeight(), 0);
    EXPECT_EQ(getWeight(0, 0), 1);
    EXPECT_EQ(getWeight(3, 0), 1) << "nothing below the grass";
    // The chip gives 1 and the covered part of the Bone 3. Once the grass here is cut, only the 1
    // is left; without the chip criterion, (2, 1) is worth the 3 alone.
    EXPECT_EQ(getWeight(1, 1), 4);
    Hit(1, 1);
    Wait(3);
    EXPECT_EQ(getWeight(1, 1), 1) << "nothing covers it here any more";
    chipWeights->UnregisterCriterion(eachChip);
    EXPECT_EQ(getWeight(2, 1), 3);
}

}
