/*
 * Plays real boards and checks that what the player sees keeps up with the rules. ChipViewsTest
 * plays moves under uneven frame lengths, with extra moves thrown in while the board is still
 * busy, and inspects the view in every cell of the current zone after each. The other tests drive
 * single chips: they start a clip through the presenter, schedule and perform a consumption, step
 * the world frame by frame, and then ask whether the cell is empty and stable again.
 */
#include "engine/Clock.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "engine/content/AssetStore.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/PlayerAction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/ChipMaterial.h"
#include "match3/presentation/ChipPresenter.h"
#include "support/Fields.h"
#include "support/LevelRunner.h"
#include "support/LogWatch.h"
#include "support/MechanicsLevel.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Match3 {

/// Real boards with their real views, in frames of any length.
class ChipViewsTest : public testing::TestWithParam<const char*> {
protected:
    /// What the player misses in the cell.
    static std::string FindFault(const CellComponent& cell)
    {
        // Returns the first fault found, or an empty string for a healthy cell. Each check relies
        // on the ones before it: there is no presenter to ask without a chip, and no view without
        // a presenter.
        const auto chip = cell.GetChip();
        if (!chip)
            return "no chip";
        const auto presenter = chip->GetPresenter();
        if (!presenter)
            return "no view";
        const auto& view = presenter->GetViewObject();
        if (!view.IsActive())
            return "asleep";
        if ((view.GetTransform().GetPosition() - cell.GetTransform().GetPosition()).Length() > 0.01f)
            return "away from its place";
        const auto renderers = view.GetAllInChildren<Engine::Renderer>();
        // One renderer is enough, but it must be fully opaque, have no clip rectangle and be more
        // than half a unit wide, so a chip left faded, clipped or shrunk by a broken-off clip
        // counts as invisible.
        const bool isSeen = std::ranges::any_of(renderers, [](const auto& renderer) {
            return renderer->IsActiveAndEnabled() && renderer->GetColor().A == 1 &&
                renderer->Values.GetVector("_ClipRect") == Engine::Vector4() && renderer->GetBounds().Width > 0.5f;
        });
        return isSeen ? "" : "invisible";
    }

    void CheckBoard(const std::string& when)
    {
        for (const auto& cell : _runner.GetGrid().GetCells(GridArea::CurrentZone))
            EXPECT_EQ(FindFault(*cell), "") << cell->GetObject().GetName() << ", " << when;
    }

    LevelRunner _runner;
};

TEST_P(ChipViewsTest, EachCellShowsItsChipWhateverThePlayerDoes)
{
    // The goal and the moves are set to 999 so that the level cannot end within the test, and the
    // seed is fixed so that a failure can be repeated. Doubled braces are literal ones for fmt;
    // the parameter fills in the rows.
    Engine::AssetStore::Current().LoadText("match3/levels/views",
        fmt::format(R"({{ "type": "Level", "_randomSeeds": [ 3 ], "_goals": [ [ "match3/goals/Red", 999 ] ],
            "_limitations": [ [ "match3/goals/Moves", 999 ] ], "_board": {{ "colors": "RGBY", "rows": [ {} ] }} }})",
            GetParam()));
    _runner.OpenNamed("views");
    CheckBoard("at the start");

    int step = 0;
    bool isPlaying = false;
    const auto impatience = _runner.GetStepped().Add([&] {
        constexpr float Lengths[] = { 1 / 60.f, 1 / 60.f, 1 / 30.f, 0.1f, 1 / 60.f, 0.06f };
        // Each length lasts seven steps: steps 14 to 20 use 1/30 s, 21 to 27 use 0.1 s, and at 42
        // the list starts over.
        Engine::Clock::SetFixedStep(Lengths[size_t(step) / 7 % std::size(Lengths)]);
        // An extra move comes at every 11th step within the first 150 of each 300: at 11, 22 and
        // so on to 143, then again from 308. The flag keeps the callback from entering itself if
        // executing a move steps the world.
        if (++step % 11 != 0 || isPlaying || step % 300 > 150)
            return;
        isPlaying = true;
        // The step picks the move, so the choice varies yet repeats from run to run: step 22 with
        // five moves takes index 2.
        if (const auto moves = _runner.FindMoves(); !moves.empty())
            moves[size_t(step) % moves.size()]->Execute();
        isPlaying = false;
    });
    // Stops at the first move that leaves a fault, as later boards would only repeat it.
    for (int move = 0; move < 15 && !HasFailure(); ++move) {
        const auto moves = _runner.FindBestMoves();
        ASSERT_FALSE(moves.empty());
        _runner.Play(*moves.front());
        CheckBoard("after move " + std::to_string(move));
    }
}

TEST(ChipMaterialTest, ChangesTheLookForAWhile)
{
    LevelRunner runner;
    runner.OpenFilled({ 4, 4 }, 1, 5);
    const auto& view = runner.GetGrid().GetCell({ 0, 0 })->GetChip()->GetPresenter()->GetViewObject();
    const auto presenter = view.Get<ChipPresenter>();
    const auto body = view.GetInChildren<Engine::Renderer>();
    const auto usual = body->GetColor();
    const auto material = Engine::AssetStore::Current().Load<ChipMaterial>("match3/rules/flying");
    // Set twice on purpose: the second call must not take the material's colour for the usual one,
    // or the single reset below could not bring that back.
    presenter->SetMaterial(*material);
    presenter->SetMaterial(*material);
    EXPECT_EQ(body->GetColor(), material->GetColor());
    EXPECT_FALSE(presenter->SetTrigger("OnImpact")) << "it stands still";
    presenter->ResetMaterial();
    EXPECT_EQ(body->GetColor(), usual);
    EXPECT_TRUE(presenter->SetTrigger("OnImpact"));
}

/// Yarn from a basket, or a bomb that a ray has made, may land where something strikes at the same moment.
TEST(ChipPresenterTest, AChipThatIsHitAsItLandsLeavesItsCell)
{
    for (const char* landing : { "OnImmediateReplace", "OnBonusReplace" }) {
        LevelRunner runner;
        runner.OpenDrawn({ "RGB" });
        const auto cell = runner.GetGrid().GetCell({ 1, 0 });
        // No frame passes between the trigger and the impact, so the strike meets the landing clip
        // at its very start.
        cell->GetChip()->GetPresenter()->SetTrigger(landing);
        cell->GetChip()
            ->Impacts.ScheduleConsumption(Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/Strike"))
            ->Perform();
        for (int frame = 0; frame < 120; ++frame)
            Engine::World::Current().Frame();
        EXPECT_TRUE(cell->IsEmpty()) << landing;
        // An empty cell is not enough: a hold left behind by the interrupted clip would keep the
        // cell unstable.
        EXPECT_TRUE(cell->IsStable()) << landing;
    }
}

using ChipAnimatorTest = MechanicsLevel;

/// For views that look different then.
TEST_F(ChipAnimatorTest, KnowsWhatTheChipStillTakesAndWhetherItLiesInAnother)
{
    Open("Mud", 0, R"("blockers": [ [ "b", { "kind": "Box" } ] ], "rows": [ "....", "....", "..b.", "M..." ])");
    const auto getAnimator = [this](int x, int y) {
        return GetChip(x, y).GetPresenter()->GetViewObject().Get<Engine::Animator>();
    };
    // The box stands at (2, 1), as rows are listed from the top down.
    EXPECT_EQ(getAnimator(2, 1)->GetInteger("Health"), 2);

    const auto animator = getAnimator(1, 0);
    EXPECT_FALSE(animator->GetBool("IsLocked"));
    auto& mud = *GetChip(0, 0).GetContainer();
    // The mud's container gets the same visible tags as a cell's, so the two do not differ in them
    // when the chip passes from one to the other.
    SetField(mud, "_visibleChipTags", GetField<ChipTagSet>(GetCell(0, 0).GetContainer(), "_visibleChipTags"));
    mud.SetChip(GetChip(1, 0));
    EXPECT_TRUE(animator->GetBool("IsLocked"));
}

/// Hit chips whose clip has no event that frees their cell, or never ends: the board goes on all the same.
TEST(ChipPresenterTest, NoRuleWaitsForAPictureWithoutEnd)
{
    // The animator state to play on consumption, how long to step the world, and the one message
    // that must be logged.
    struct Case {
        const char* State;
        float Seconds;
        const char* Error;
    };
    // The first clip ends without the event it was meant to call, so half a second is enough. The
    // second state does not end by itself, so only the longest hold frees the cell, and the test
    // runs half a second beyond it.
    const Case cases[] = { { "Consuming", 0.5f, "Nothing has called \"Misspelt\" by the end of its clip" },
        { "Nowhere", ViewHold::LongestSeconds + 0.5f,
            "The board has waited too long for a view, and goes on without it" } };
    for (const auto& [state, seconds, error] : cases) {
        LogWatch log;
        LevelRunner runner;
        runner.OpenDrawn({ "RGB" });
        // Drops what opening the level has logged, so that the last check sees only the messages
        // of this case.
        log.Take();
        const auto cell = runner.GetGrid().GetCell({ 1, 0 });
        auto& view = cell->GetChip()->GetPresenter()->GetViewObject();
        // The view sleeps while its fields change, so the presenter wakes with the new names in
        // place.
        view.SetActive(false);
        SetField(*view.Get<ChipPresenter>(), "_consumptionAnimatorState", std::string(state));
        SetField(*view.Get<ChipPresenter>(), "_consumptionReleaseCellEvent", std::string("Misspelt"));
        view.SetActive(true);
        cell->GetChip()
            ->Impacts.ScheduleConsumption(Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/Strike"))
            ->Perform();
        for (float time = 0; time < seconds; time += 1 / 60.f)
            Engine::World::Current().Frame();
        EXPECT_TRUE(cell->IsEmpty());
        EXPECT_TRUE(cell->IsStable());
        EXPECT_EQ(log.Take(), std::vector<std::string> { error });
    }
}

/// A new special chip may be turned into another one while it still appears.
TEST(ChipPresenterTest, AReplacedChipLeavesWhenItsClipIsOver)
{
    LevelRunner runner;
    runner.OpenDrawn({ "RGB" });
    // The reference does not keep the chip alive: it turns false once the chip is gone, which the
    // checks below rely on.
    const auto chip = runner.GetGrid().GetCell({ 1, 0 })->GetChip();
    const auto wait = [](int frames) {
        while (frames-- > 0)
            Engine::World::Current().Frame();
    };
    chip->GetPresenter()->SetTrigger("OnBonusReplace");
    wait(4);
    chip->Impacts
        .ScheduleConsumption(Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/ChipBonusReplace"))
        ->Perform();
    wait(6);
    EXPECT_TRUE(chip) << "a tenth of a second later it is still to be seen";
    // The field must wait for the old chip's clip, or the board would move on while the chip is
    // still in sight.
    EXPECT_FALSE(runner.Find<FieldStabilizationSystem>()->IsFieldStable());
    wait(20);
    EXPECT_FALSE(chip);
    EXPECT_TRUE(runner.Find<FieldStabilizationSystem>()->IsFieldStable());
}

// One full board of 6 by 6, and one of 7 by 6 with holes that chips must find their way around.
INSTANTIATE_TEST_SUITE_P(Boards, ChipViewsTest,
    testing::Values(R"(". . . . . .", ". . . . . .", ". . . . . .", ". . . . . .", ". . . . . .", ". . . . . .")",
        R"("# . . # . . #", ". . . . . . .", ". . . # . . .", ". . . . . . .", "# . . . . . #", "# # . . . # #")"));

}
