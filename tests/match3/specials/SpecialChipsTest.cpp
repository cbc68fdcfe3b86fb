/*
 * Plays the game's own special chips through text commands and compares the boards that come back.
 * Drawn boards are not refilled, so each dot in the answer stands for a chip that is gone, and
 * many tests simply count them. Where a test has to act while something is still going on, it
 * raises the swipe at the cell's presenter and steps the frames itself. Systems are looked up
 * after the level has been opened. Several tests end by looking for hits that were planned and
 * never taken back.
 */
#include "core/app/di/Instantiator.h"
#include "engine/Scene.h"
#include "engine/Transform.h"
#include "engine/Type.h"
#include "engine/World.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/AutoHintSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/specials/Combination.h"
#include "match3/specials/CombinationSystem.h"
#include "match3/specials/FireworkMissilePresenter.h"
#include "match3/specials/FireworkSettings.h"
#include "match3/specials/RainbowComponent.h"
#include "support/BoardRunner.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <sstream>
#include <utility>

namespace Morvane::Match3 {

/// The game's own chips and rules, played by commands.
class SpecialChipsTest : public testing::Test {
protected:
    /// The last answer.
    std::string Tell(const std::string& commands)
    {
        // The added line end closes the last command, so callers can leave it out.
        std::istringstream lines(commands + "\n");
        std::ostringstream answers;
        _runner.Run(lines, answers);
        return answers.str();
    }
    /// Opens a drawn board, and shows it after a swipe.
    std::string Swipe(const std::string& rows, const std::string& swipe)
    {
        // The number of rows is the number of line ends, so the drawing must end with one.
        // Otherwise the count is short and the swipe runs into the last row.
        Tell("rows " + std::to_string(std::ranges::count(rows, '\n')) + "\n" + rows + "swipe " + swipe);
        const auto shown = Tell("show");
        // Cuts off the closing "end". Chips are drawn as capitals and signs, so the word cannot
        // appear earlier.
        return shown.substr(0, shown.find("end"));
    }
    void Wait(float seconds)
    {
        // Counts in frames of a sixtieth of a second; a fraction of a frame is dropped.
        for (int i = 0; i < int(seconds * 60); ++i)
            Engine::World::Current().Frame();
    }
    template <class T>
    Engine::Ref<T> Find()
    {
        return _runner.GetLevel().Find<T>();
    }

    BoardRunner _runner;
};

TEST_F(SpecialChipsTest, EachShapeLeavesItsChip)
{
    struct Case {
        const char* Rows;
        const char* Swipe;
        char Chip;
    };
    // In each case an R is moved into its place. It completes a row of four for '|', a column of
    // four for '-', a row crossed by a column for '*', a square of two by two for '^' and a row of
    // five for '@'. So a row leaves the breaker that clears a column, and the other way round.
    const Case cases[] = {
        { "BGPBY\nRRGRY\nYPRYB\n", "2 0 up", '|' },
        { "BRP\nGRY\nRPB\nYRG\n", "0 1 right", '-' },
        { "BGRPY\nYGRBP\nRRBRY\nGPRYB\n", "2 0 up", '*' },
        { "BRRY\nPRGB\nYGRP\n", "2 0 up", '^' },
        { "BGPBY\nRRGRR\nYPRYB\n", "2 0 up", '@' },
    };
    for (const auto& [rows, swipe, chip] : cases) {
        const auto shown = Swipe(rows, swipe);
        EXPECT_EQ(std::ranges::count(shown, chip), 1) << rows << swipe << "\n" << shown;
    }
}

/// They go off where the player has moved them to, whichever of the two chips was swiped.
TEST_F(SpecialChipsTest, LineBreakersClearTheirLine)
{
    EXPECT_EQ(Swipe("RGBYP\nGB-RY\nYPGBR\n", "2 1 down"), ".....\nRGBYP\nGBGRY\n");
    EXPECT_EQ(Swipe("RGBYP\nGB-RY\nYPGBR\n", "2 0 up"), ".....\nRGBYP\nGBGRY\n");
    // Column 3 is cleared. The B and the P on top of the columns beside it slide in, which is why
    // the gaps end up in the top row of three columns.
    EXPECT_EQ(Swipe("RGBYP\nGB|RY\nYPGBR\n", "2 1 right"), "RG...\nGBRBY\nYPGPR\n");
}

// A single tap must leave the drawing as it was; only the double tap may use the chip up.
TEST_F(SpecialChipsTest, ADoubleTapSetsThemOff)
{
    for (const char chip : { '-', '|', '*', '^', '@' }) {
        const auto rows = std::string("RGBYP\nGB") + chip + "RY\nYPGBR\n";
        Tell("rows 3\n" + rows + "tap 2 1");
        EXPECT_NE(Tell("show").find(rows), std::string::npos);
        Tell("doubletap 2 1");
        EXPECT_EQ(Tell("show").find(chip), std::string::npos) << rows;
    }
}

TEST_F(SpecialChipsTest, EachSoundsWhenItGoesOff)
{
    std::set<std::string> heard;
    // Looks through every scene at each step, because a sound may play on an object outside the
    // level. The handle has to stay in scope for as long as the test listens.
    const auto listening = _runner.GetLevel().GetStepped().Add([&] {
        for (const Engine::Scene* scene : Engine::World::Current().GetScenes())
            for (const auto& root : scene->GetRoots())
                for (const auto& source : root->GetAllInChildren<Engine::AudioSource>())
                    if (source->IsPlaying())
                        heard.insert(source->GetClip()->GetName());
    });
    const std::pair<char, std::vector<std::string>> cases[] = { { '-', { "line-breaker" } }, { '*', { "bomb" } },
        { '^', { "firework-launch", "firework-hit" } }, { '@', { "rainbow" } } };
    for (const auto& [chip, sounds] : cases) {
        heard.clear();
        Tell("speed game\nrows 3\nRGBYP\nGB" + std::string(1, chip) + "RY\nYPGBR\ndoubletap 2 1");
        for (const auto& sound : sounds)
            EXPECT_TRUE(heard.contains(sound)) << sound;
        EXPECT_FALSE(heard.contains("ray")) << "its own rays are part of the rainbow's sound";
    }
    // The set is not cleared here. The loop has just checked that "ray" is missing from it, so it
    // can only come from this pair.
    Tell("rows 3\nRGBYP\nGB@-Y\nYPGBR\nswipe 2 1 right");
    EXPECT_TRUE(heard.contains("ray"));
}

/// The bomb hits the breaker, whose ray goes on to the board's edge.
TEST_F(SpecialChipsTest, OneSetsOffAnother)
{
    // The bomb lands on (3, 1) and hits 9 cells, the breaker beside it clears its row of 7. They
    // share 3 cells, so 9 + 7 - 3 = 13 of the 28 chips go.
    EXPECT_EQ(Swipe("RGBYPGB\nGBYRYBG\nYP*G-BR\nPGRBGYP\n", "2 1 right"), ".......\nR.....B\nGBG.GBG\nPGBYPYP\n");
}

TEST_F(SpecialChipsTest, TwoTogetherDoMore)
{
    struct Case {
        const char* Rows;
        int Hit;
    };
    // The pair meets at (3, 3), the middle of a board of 7 by 7, so nothing is lost over the edge.
    // Two bombs clear a square of 25. A bomb with a breaker clears three rows and three columns,
    // 21 + 21 - 9 = 33. Two breakers clear a cross of 13.
    const Case cases[] = {
        { "RGBYPRG\nBYPRGBY\nRRPRYPB\nGP**GBR\nYBPGRBY\nPGYBPYG\nYRGPBGR\n", 5 * 5 },
        { "RGBYRGB\nYPRGYPR\nRGBYRGB\nYP*-YPR\nRGBYRGB\nYPRGYPR\nRGBYRGB\n", 3 * 7 + 3 * 7 - 3 * 3 },
        { "RGBYRGB\nYPRGYPR\nRGBYRGB\nYP-|YPR\nRGBYRGB\nYPRGYPR\nRGBYRGB\n", 7 + 7 - 1 },
    };
    for (const auto& [rows, hit] : cases) {
        const auto shown = Swipe(rows, "2 3 right");
        EXPECT_EQ(std::ranges::count(shown, '.'), hit) << rows << "\n" << shown;
    }
}

/// Beside the four cells around it, it hits one more, wherever that is.
TEST_F(SpecialChipsTest, TwoTogetherAreNotOverBeforeTheLastMissileHasLanded)
{
    for (const char other : { '^', '*', '-' }) {
        Tell("speed game\nrows 4\nRGBYPRG\nGB^" + std::string(1, other) + "YGB\nYPGBRYP\nGRYPBGR");
        // Becomes empty when the combination is destroyed, which is how the watcher below notices
        // the end.
        Engine::Ref<Combination> combination;
        const auto starting = Find<CombinationSystem>()->CombinationStarted.Add(
            [&](Combination& started) { combination = Engine::Ref(started); });
        int flying = 0;
        bool hasBegun = false;
        const auto watching = _runner.GetLevel().GetStepped().Add([&] {
            // Without this flag the time before the start would look the same as the time after
            // the end, as the reference is empty in both.
            hasBegun |= bool(combination);
            if (hasBegun && !combination)
                for (const Engine::Scene* scene : Engine::World::Current().GetScenes())
                    for (const auto& root : scene->GetRoots())
                        flying += int(root->GetAllInChildren<FireworkMissilePresenter>().size());
        });
        Tell("swipe 2 2 right");
        EXPECT_TRUE(hasBegun && !combination) << other;
        EXPECT_EQ(flying, 0) << other;
    }
}

// Plays the same swipe twice, first undisturbed for comparison, then with both chips hit on their
// way. The number of gaps must be the same.
TEST_F(SpecialChipsTest, TwoTogetherGoOffThoughSomethingHitsThemOnTheirWay)
{
    const auto explosion = Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/Explosion");
    for (const char first : { '-', '*', '^' }) {
        const auto board = std::string("rows 5\nRGBYPRG\nGBYPRGB\nYP") + first + "*GBY\nGBYPRGB\nRGBYPRG\n";
        Tell(board + "swipe 2 2 right");
        const auto undisturbed = Tell("show");

        Tell(board);
        const auto& grid = _runner.GetLevel().GetGrid();
        auto& cell = *grid.GetCell({ 2, 2 })->GetPresenter();
        // Raises the swipe directly instead of using the command, so that the test decides how
        // many frames pass before the hits.
        cell.CellSwiped.Raise(cell, Engine::Vector2(1, 0));
        Wait(0.1f);
        for (const int x : { 2, 3 })
            grid.GetCell({ x, 2 })->GetChip()->Impacts.ScheduleConsumption(explosion)->Perform();
        Wait(4);
        const auto shown = Tell("show");
        EXPECT_EQ(std::ranges::count(shown, '.'), std::ranges::count(undisturbed, '.')) << first << "\n" << shown;
    }
}

// Both chips are set off as soon as the combination is prepared, before it can do so itself. The
// hits it had planned must not stay on the cells.
TEST_F(SpecialChipsTest, TwoThatHaveGoneOffByThemselvesLeaveNoPlan)
{
    Tell("rows 5\nRGBYPRG\nGBYPRGB\nYP^^GBY\nGBYPRGB\nRGBYPRG");
    const auto starting = Find<CombinationSystem>()->CombinationStarted.Add([](Combination& started) {
        started.OnPrepared.Add({ started, [](Combination& prepared) {
                                    for (const auto& chip : { prepared.GetSource(), prepared.GetTarget() })
                                        chip->Impacts.ScheduleActivation()->Perform();
                                } });
    });
    Tell("swipe 2 2 right");
    EXPECT_EQ(Tell("show").find('^'), std::string::npos);
    for (const auto& cell : _runner.GetLevel().GetGrid().GetCells())
        EXPECT_TRUE(cell->Impacts.GetScheduled().empty()) << cell->GetGridPosition().X;
}

// Opens the next board 0.4 seconds after each swipe, while the pair is still at work. There is
// nothing to compare: it is enough that all sixteen pairs can be torn down halfway.
TEST_F(SpecialChipsTest, TheLevelCanBeLeftWhileTwoGoOff)
{
    auto& level = _runner.GetLevel();
    for (const char first : { '-', '*', '^', '@' })
        for (const char second : { '|', '*', '^', '@' }) {
            level.OpenDrawn({ "RGBYP", { 'G', 'B', first, second, 'Y' }, "YPGBR" });
            auto& cell = *level.GetGrid().GetCell({ 2, 1 })->GetPresenter();
            cell.CellSwiped.Raise(cell, Engine::Vector2(1, 0));
            Wait(0.4f);
        }
}

/// Compliments wait for some of them longer than for others.
TEST_F(SpecialChipsTest, ContentCanNameWhatEachTwoDoTogether)
{
    const std::string kinds = "-*^@B"; // the last one is an ordinary chip
    std::set<std::string> names;
    size_t pairs = 0;
    // Starts at first, so each pair comes once whatever its order: 5 + 4 + 3 + 2 = 14 pairs, four
    // of them with the ordinary chip.
    for (size_t first = 0; first < 4; ++first)
        for (size_t second = first; second < 5; ++second) {
            Tell(std::string("rows 3\nRGBYP\nGY") + kinds[first] + kinds[second] + "Y\nYPGBR");
            const auto starting = Find<CombinationSystem>()->CombinationStarted.Add(
                [&](Combination& started) { names.insert(Engine::Type::Get(typeid(started)).Name); });
            Tell("swipe 2 1 right");
            // The set grows only by names it does not have yet. Two pairs that shared a type would
            // leave it behind the count.
            EXPECT_EQ(names.size(), ++pairs) << kinds[first] << kinds[second];
        }
}

TEST_F(SpecialChipsTest, ANewTargetDoesNotBeginAMissilesStartAnew)
{
    Tell("speed game\nrows 1\nRGB");
    auto& assets = Engine::AssetStore::Current();
    auto& view = Find<Core::Instantiator>()->Instantiate(
        assets.Load<Engine::Template>("match3/specials/firework-missile")->GetRoot(), {});
    const auto missile = std::make_shared<FireworkMissileLogic>(
        assets.Load<FireworkSettings>("match3/specials/firework-settings"), "Test");
    view.Get<FireworkMissilePresenter>()->SetMissile(missile);
    const auto player = view.Get<Engine::ClipPlayer>();
    bool hasArrived = false;
    // Sends a target to the view together with the action that is to run on arrival. Both events
    // take the same arguments, so one helper serves the launch and the changes of target.
    const auto fly = [&](const auto& event, Engine::Vector3 target) {
        auto arrival = Core::Defer([&] { hasArrived = true; });
        event.Raise(target, arrival);
        arrival.Release();
    };
    fly(missile->Launched, { 1, 0 });
    Wait(0.1f);
    ASSERT_EQ(player->GetPlaying()->GetName(), "launch");
    fly(missile->TargetChanged, { 0, 4 });
    // The clip has run for about 0.1 seconds. Had the new target started it again, its time would
    // be back near zero.
    EXPECT_GT(player->GetTime(), 0.05);
    Wait(0.3f);
    EXPECT_EQ(player->GetPlaying()->GetName(), "flight");
    fly(missile->TargetChanged, { 0, 6 });
    Wait(0.1f);
    EXPECT_NEAR(view.GetTransform().GetPosition().X, 0, 0.01f) << "it flies on the way it points";
    Wait(2);
    EXPECT_TRUE(hasArrived);
    EXPECT_NEAR(view.GetTransform().GetPosition().Y, 6, 0.01f);
}

TEST_F(SpecialChipsTest, AFireworkHitsAnotherCell)
{
    const auto shown = Swipe("RGBYP\nGB^RY\nRPGBR\nYGPRB\n", "2 2 down");
    // The firework itself, the four chips around the cell it was moved to, and the one that its
    // missile picks.
    EXPECT_EQ(std::ranges::count(shown, '.'), 1 + 4 + 1) << shown;
}

/// It takes the colour of the chip that it is swapped with.
TEST_F(SpecialChipsTest, ARainbowClearsAColour)
{
    // The rainbow goes together with four red chips, which makes five gaps. Column 0 loses two of
    // its three chips, so the G on top of column 1 slides over to it.
    EXPECT_EQ(Swipe("RGBYP\nGB@RY\nRPGBR\n", "2 1 right"), ".....\nGBBYP\nGPGBY\n");
}

/// When the rest of the board has settled, its search is over.
TEST_F(SpecialChipsTest, ARainbowTakesTheChipThatLandsLast)
{
    Tell("rows 6\nRB\nGY\nBP\nGB\nBY\nR@");
    const auto& grid = _runner.GetLevel().GetGrid();
    auto& assets = Engine::AssetStore::Current();
    const auto rainbow = grid.GetCell({ 1, 0 })->GetChip();
    rainbow->GetObject().Get<RainbowComponent>()->SetCurrentTargetChipTag(*assets.Load<ChipTag>("match3/tags/Red"));
    // Removes the four chips between the two reds of column 0. The upper red then falls four
    // cells, and it is still on its way when the rainbow goes off.
    for (int y = 1; y < 5; ++y)
        grid.GetCell({ 0, y })
            ->GetChip()
            ->Impacts.ScheduleConsumption(assets.Load<ImpactType>("match3/impacts/Strike"))
            ->Perform();
    rainbow->Impacts.ScheduleActivation()->Perform();
    Wait(4);
    EXPECT_EQ(Tell("show").find('R'), std::string::npos);
}

// The only red chip gets 4 health, enough to survive and to show how often it was hit: 3 means
// once, 2 would mean twice.
TEST_F(SpecialChipsTest, ARainbowWithAnotherHitsEachChipOnceWhileTheBoardStillMoves)
{
    Tell("speed game\nrows 3\nGBYPRG\nBG@*YB\nGYPBGY");
    const auto& grid = _runner.GetLevel().GetGrid();
    auto& assets = Engine::AssetStore::Current();
    const auto chip = grid.GetCell({ 4, 2 })->GetChip();
    chip->GetHealthController().SetValue(4);
    const auto from = grid.GetCell({ 2, 1 });
    const auto rainbow = from->GetChip()->GetObject().Get<RainbowComponent>();
    rainbow->SetCurrentTargetChipTag(*assets.Load<ChipTag>("match3/tags/Red"));
    // This lock is held to the end of the test, so the board does not come to rest while the pair
    // is at work.
    const auto moving =
        grid.GetCell({ 0, 0 })->Processes.Lock(assets.Load<CellProcessType>("match3/processes/Combination"));
    auto& view = *from->GetPresenter();
    view.CellSwiped.Raise(view, Engine::Vector2(1, 0));
    Wait(4);
    ASSERT_TRUE(chip);
    EXPECT_EQ(chip->Impacts.GetHealth(), 3);
}

/// Two special chips that hit each other take back each other's plans.
TEST_F(SpecialChipsTest, AHitThatIsTakenBackMeanwhileLeavesNoPlan)
{
    Tell("rows 3\nRGBYP\nGB-RY\nYPGBR");
    const auto& grid = _runner.GetLevel().GetGrid();
    const auto breaker = grid.GetCell({ 2, 1 })->GetChip();
    Impact* hit = nullptr;
    const auto hitting = breaker->Impacts.Scheduled.Add([&](ChipComponent&, Impact& impact) { hit = &impact; });
    const auto answering = grid.GetCell({ 3, 1 })->GetChip()->Impacts.Scheduled.Add([&](ChipComponent&, Impact&) {
        // Clears the pointer before cancelling, so that a further plan raised by the cancelling
        // finds nothing to cancel again.
        if (hit)
            std::exchange(hit, nullptr)->Cancel();
    });
    // The breaker reports its own hit first and then plans its ray. The neighbour's handler
    // therefore cancels the hit while the ray is still being planned.
    breaker->Impacts.ScheduleActivation();
    for (const auto& cell : grid.GetCells())
        EXPECT_TRUE(cell->Impacts.GetScheduled().empty()) << cell->GetGridPosition().X;
}

// The breaker plans its ray when it is scheduled, and is blocked before the hit is performed. A
// refused hit has to take the ray's plans back too.
TEST_F(SpecialChipsTest, AHitThatIsRefusedLeavesNoPlan)
{
    Tell("rows 3\nRGBYP\nGB-RY\nYPGBR");
    const auto& grid = _runner.GetLevel().GetGrid();
    const auto breaker = grid.GetCell({ 2, 1 })->GetChip();
    const auto hit = breaker->Impacts.ScheduleActivation();
    EXPECT_FALSE(grid.GetCell({ 3, 1 })->Impacts.GetScheduled().empty());
    breaker->GetStatus().HandleBlock(BlockStatus::Blocked, std::make_shared<BlockReason>());
    hit->Perform();
    for (const auto& cell : grid.GetCells())
        EXPECT_TRUE(cell->Impacts.GetScheduled().empty()) << cell->GetGridPosition().X;
}

TEST_F(SpecialChipsTest, OneOfTwoHitsIsEnough)
{
    Tell("rows 3\nRGBYP\nGB-RY\nYPGBR");
    const auto breaker = _runner.GetLevel().GetGrid().GetCell({ 2, 1 })->GetChip();
    const auto first = breaker->Impacts.ScheduleActivation();
    const auto second = breaker->Impacts.ScheduleActivation();
    // Both hits count on the same ray. Cancelling one must not withdraw the plans while the other
    // still needs them.
    first->Cancel();
    second->Perform();
    Wait(2);
    EXPECT_EQ(Tell("show"), ".....\nRGBYP\nYPGBR\nend\n");
}

// Plays the same eight moves twice on the same board, once at once and once after waiting for a
// hint each time. A hint that changed the moves or the chips that come in would make the final
// boards differ.
TEST_F(SpecialChipsTest, AHintChangesNothing)
{
    std::string boards[2];
    for (const bool isPatient : { false, true }) {
        Tell("board 7 7 11 5");
        for (int move = 0; move < 8; ++move) {
            if (isPatient) {
                Wait(7);
                EXPECT_TRUE(Find<AutoHintSystem>()->IsShowing());
            }
            Tell("play 1");
        }
        boards[isPatient] = Tell("show");
    }
    EXPECT_EQ(boards[0], boards[1]);
}

/// Nothing may stay behind from an animation that another one has cut off.
TEST_F(SpecialChipsTest, TheBoardComesBackWhileItGoes)
{
    Tell("board 6 6 3 5");
    const auto animator = Find<GridAnimator>();
    // Hiding gets 0.1 seconds before showing cuts it off. The field has to be unstable in between
    // and stable afterwards, and a move must be possible again.
    animator->PlayAnimation(Core::SimpleAnimationType::Hide);
    Wait(0.1f);
    animator->PlayAnimation(Core::SimpleAnimationType::Show);
    EXPECT_FALSE(Find<FieldStabilizationSystem>()->IsFieldStable());
    Wait(2);
    EXPECT_TRUE(Find<FieldStabilizationSystem>()->IsFieldStable());
    EXPECT_EQ(Tell("play 1"), "ok 1\n");
}

/// The player may skip what is shown after a win.
TEST_F(SpecialChipsTest, TheBoardGoesWhenAllHasBurstAndFallen)
{
    Tell("rows 3\nBGPBY\nRRGRY\nYPRYB");
    auto& presenter = *_runner.GetLevel().GetGrid().GetCell({ 2, 0 })->GetPresenter();
    // Completes a row of four R, as in the first case of EachShapeLeavesItsChip. After 0.2 seconds
    // the board is still busy, which is when hiding is asked for.
    presenter.CellSwiped.Raise(presenter, Engine::Vector2(0, 1));
    Wait(0.2f);
    const auto stabilization = Find<FieldStabilizationSystem>();
    ASSERT_FALSE(stabilization->IsFieldStable());
    Find<GridAnimator>()->PlayAnimation(Core::SimpleAnimationType::Hide);
    // Waits longer than a view may hold things up. If the field is still unstable after that, it
    // is because the board is hidden and no longer because of the match.
    Wait(ViewHold::LongestSeconds + 1);
    EXPECT_FALSE(stabilization->IsFieldStable()) << "it is hidden";
}

}
