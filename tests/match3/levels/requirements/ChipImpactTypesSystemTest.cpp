/*
 * Checks that a chip refuses to be replaced while an open goal counts it. Chips are generated on a
 * started goals board with the protecting system in place and asked whether they accept the
 * replacing impact. The answer has to follow both the tags of the chip and the state of the goal.
 */
#include "match3/board/impact/ChipImpactTypesSystem.h"

#include "GoalsBoard.h"

#include "engine/SceneObject.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/ChipConsumptionRequirement.h"
#include "match3/levels/requirements/GoalDemand.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(ChipImpactTypesSystemTest, WhatAnOpenGoalCountsIsNotReplaced)
{
    GoalsBoard board("G G R R \n B B Y R \n Y Y G B");
    const ImpactTypeRef replace = std::make_shared<ImpactType>();
    board.Container.Bind(replace, Match3Ids::ChipReplace);
    ImpactTypeHashSet types;
    types.Add(replace);
    // Both colours accept the impact by their settings, so a refusal further down must come from
    // the protection.
    for (const char letter : { 'R', 'G' })
        SetField(const_cast<ChipComponentSettings&>(board.GetChipTemplate(letter).Get<ChipComponent>()->GetSettings()),
            "_impactTypes", types);
    board.AddGoal<ChipConsumptionGoal>('R', 3);
    board.Start();
    // Demand is set by Start, so it cannot be bound any earlier.
    board.Container.Bind<IChipGoals>(*board.Demand);

    Engine::SceneObject systemTemplate("Protection");
    SetField(systemTemplate.Add<ChipImpactTypesSystem>(), "_excludedChipTags",
        std::vector<ChipTagSet::Tag> { board.Colors[2] });
    // Instantiated after the goals are bound, so that they can be resolved for it.
    board.Instantiator.Instantiate(systemTemplate);
    const auto create = [&](char letter) -> ChipComponent& {
        return board.Generation->InstantiateChip(*board.GetChipTemplate(letter).Get<ChipComponent>(), {});
    };
    EXPECT_FALSE(create('R').Impacts.Accepts(*replace));
    auto& green = create('G');
    EXPECT_TRUE(green.Impacts.Accepts(*replace));
    // The tag is added to a finished chip, so the answer may not be settled once at its creation.
    green.GetTags().Push(board.Colors[0]);
    EXPECT_FALSE(green.Impacts.Accepts(*replace)) << "it counts as a red one now";

    // Once the goal is reached, new red chips need no protection any more.
    board.GetGoal().SetReached();
    EXPECT_TRUE(create('R').Impacts.Accepts(*replace));
}

}
