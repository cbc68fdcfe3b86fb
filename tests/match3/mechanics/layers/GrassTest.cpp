/*
 * Plays small boards on which grass lies under chips, and checks layer health, the goal's counter
 * and the helper that names cells to aim at. A test opens a board, hits cells, waits for chips to
 * fall and then reads the state again. Rows are written from the top down while y counts from the
 * bottom, so in a board of four rows the third string is y = 1.
 */
#include "core/app/di/Instantiator.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/RequirementHelper.h"
#include "match3/mechanics/layers/CellLayerPresenter.h"
#include "match3/mechanics/layers/IUnderlayGenerator.h"
#include "match3/mechanics/layers/UnderlayComponent.h"
#include "match3/mechanics/layers/UnderlayGeneratorsProvider.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using GrassTest = MechanicsLevel;

TEST_F(GrassTest, EachChipThatGoesCutsOneLayerBelowIt)
{
    Open("Grass", 1,
        R"("rows": [ ".....", ".....", ".....", "....." ], "layers": { "grass": [ ".....", ".....", ".12..", "....." ] })");
    // The goal counts cells with grass and not layers: the digits 1 and 2 make three layers in two
    // cells, and the counter starts at 2. Clearing (1, 1) leaves 1 of 2, which is a progress of
    // 0.5, while (2, 1) has only gone from health 2 to 1.
    EXPECT_EQ(GetGoal().GetCounter(), 2);
    Hit(1, 1);
    Hit(2, 1);
    Wait(2);
    EXPECT_FALSE(FindLayer(1, 1));
    EXPECT_EQ(FindLayer(2, 1)->GetHealth(), 1);
    EXPECT_EQ(GetGoal().GetCounter(), 1);
    EXPECT_FLOAT_EQ(GetGoal().GetNormalizedProgress(), 0.5f);
    Hit(2, 1);
    EXPECT_TRUE(GetGoal().IsReached());
}

TEST_F(GrassTest, AChipThatStaysProtectsIt)
{
    Open("Grass", 1, R"("blockers": [ [ "w", { "kind": "WideBox", "health": 1, "empty": true } ] ],
        "rows": [ ".....", ".....", ".ww..", "....." ], "layers": { "grass": [ ".....", ".....", ".1...", "1...." ] })");
    // This hit is spent on the box, whose health is 1, so the grass in the same cell keeps its
    // layer. The chip that has come into the cell by the end of the wait is what the later hit
    // removes, and that one cuts the grass.
    Hit(1, 1);
    Hit(0, 0, "Neighbour");
    Hit(0, 0, "ChipReplace");
    Wait(3);
    EXPECT_EQ(GetGoal().GetCounter(), 2) << "neither the box nor a new chip cuts grass";
    Hit(1, 1);
    EXPECT_EQ(GetGoal().GetCounter(), 1);
}

TEST_F(GrassTest, GrowsInTheRunningLevelAndIsWantedWhileMoreMayGrow)
{
    class Sower final : public Engine::Object, public IUnderlayGenerator { };
    Sower sower;
    Engine::AssetStore::Current().LoadText("match3/goals/Sown", R"({ "type": "GeneratedUnderlayRequirement" })");
    Open("Sown", 1, R"("rows": [ ".....", ".....", ".....", "....." ])");
    const auto generators = Runner.Find<UnderlayGeneratorsProvider>();
    generators->Register(sower);
    // No grass lies on the board yet, so it is the registered generator that keeps the goal open.
    EXPECT_FALSE(GetGoal().IsReached());

    const auto grass = Engine::AssetStore::Current().Load<Engine::Template>("match3/mechanics/layers/grass/grass");
    const auto layer = Runner.Find<Core::Instantiator>()->Instantiate(grass->GetRoot()).Get<UnderlayComponent>();
    EXPECT_TRUE(layer->PlaceIn(GetCell(2, 1)));
    layer->GetPresenter()->PlayShowAnimation();
    const auto growth = Engine::AssetStore::Current().Load<ImpactType>("match3/mechanics/layers/grass/growth");
    // The amount is positive here, so the impact adds health instead of taking it, and the layer
    // stands at 2 as soon as it is performed.
    Runner.Find<ImpactSystem>()->ScheduleImpact(GetCell(2, 1), 2, growth)->Perform();
    EXPECT_EQ(layer->GetHealth(), 2);
    Hit(2, 1);
    EXPECT_EQ(layer->GetHealth(), 2) << "it is still growing";
    // Waiting comes first in each pass: the first wait lets the growth end, since a hit during it
    // takes nothing, and the second lets a new chip arrive. The two hits then take health from 2
    // to 1 to 0.
    for (int i = 0; i < 2; ++i) {
        Wait(2);
        Hit(2, 1);
    }
    EXPECT_FALSE(FindLayer(2, 1));
    EXPECT_FALSE(GetGoal().IsReached()) << "more may come";
    // With the grass gone, the generator is the last thing that holds the goal open, so the goal
    // is reached at once, without a frame in between.
    generators->Unregister(sower);
    EXPECT_TRUE(GetGoal().IsReached());
}

TEST_F(GrassTest, MissilesFindItAndHearWhenItIsGone)
{
    Open("Grass", 1,
        R"("rows": [ ".....", ".....", ".....", "....." ], "layers": { "grass": [ ".....", ".....", "..1..", "....." ] })");
    const auto helper = GetGoal().GetHelper();
    RequirementHelper::Targets targets(5);
    helper->FindTargets(nullptr, targets);
    ASSERT_EQ(targets.GetCount(), 1);
    const auto target = *targets.begin();
    EXPECT_EQ(target->GetCell(), &GetCell(2, 1));
    // The flag is declared before the subscription and so outlives it, which keeps the captured
    // reference valid. No wait follows the hit: the target has to report the change while the hit
    // is being performed.
    bool isGone = false;
    const auto listening = target->RequiredElementChanged.Add([&] { isGone = true; });
    Hit(2, 1);
    EXPECT_TRUE(isGone);
    EXPECT_FALSE(helper->IsCellToImpact(GetCell(2, 1), nullptr));
}

}
