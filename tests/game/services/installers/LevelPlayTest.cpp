/*
 * Tests a match-3 level as a whole: winning and giving up, shuffling, loading and leaving. What a
 * test changes in the level is set while home is still there, before the board is built from it.
 * After that the tests find the systems in the level's own scene, let enough time pass for the
 * chips to settle, and compare chips, views, goals, lives or the number of living objects.
 */
#include "core/state/items/CountedItem.h"
#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/levels/requirements/RequirementSystem.h"
#include "match3/levels/sketch/BoardSketch.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "support/Board.h"
#include "support/GameTest.h"

#include <algorithm>
#include <array>

namespace Morvane::Game {

/// The game's first level, opened from home and played by whatever the board itself would advise.
class LevelPlayTest : public GameTest {
protected:
    // With one seed in the list there is nothing to choose from, so the tests repeat the same
    // game. A test can still put in another list before it opens the level.
    LevelPlayTest() { SetLevelField("_randomSeeds", std::vector<int> { 7 }); }

    // Works only while home is loaded, because the level is looked up there. Value is deduced from
    // the argument, so callers have to write out the type, such as std::vector<int>; a bare braced
    // list would not compile.
    template <class Value>
    void SetLevelField(const char* name, Value value)
    {
        const auto level = Find<Match3::LevelSystem>("scenes/home")->GetCurrentLevelInfo()->Level;
        SetField(*level, name, std::move(value));
    }
    /// Which the game fills.
    void SetEmptyBoard() { SetLevelField("_board", Match3::BoardSketch { std::vector<std::string>(6, "......") }); }

    // Writes the board as text, one row after another from the highest y down, with a space after
    // each. A chip is shown by the first letter of its object's name, so a board of 6 by 6 gives
    // six groups of six letters. Each cell must hold a chip, since none is checked.
    std::string Show()
    {
        const auto grid = Find<Match3::GridSystem>("scenes/match3");
        std::string text;
        for (int y = grid->GetHeight(); y-- > 0; text += ' ')
            for (int x = 0; x < grid->GetWidth(); ++x)
                text += grid->GetCell({ x, y })->GetChip()->GetObject().GetName().front();
        return text;
    }

    // A chip and its view are separate objects, so the view can be left behind or hidden while the
    // board itself is right. Call this once the chips have come to rest. An empty cell ends the
    // check at once, as there would be no chip to ask for its view.
    void ExpectViewsInPlace()
    {
        for (const auto& cell : Find<Match3::GridSystem>("scenes/match3")->GetCells()) {
            ASSERT_FALSE(cell->IsEmpty());
            const auto& view = cell->GetChip()->GetPresenter()->GetViewObject();
            EXPECT_LT((view.GetTransform().GetPosition() - cell->GetTransform().GetPosition()).Length(), 0.01f);
            EXPECT_TRUE(view.IsActive());
        }
    }

    void PlayMoves(int count)
    {
        const auto collector = Find<Match3::PlayerActionCollector>("scenes/match3");
        for (int i = 0; i < count; ++i) {
            // Collected anew before each move, because the last one has changed the board and old
            // advice may no longer fit. The 5 seconds after a move let the chips fall and settle.
            const auto actions = collector->CollectPlayerActions();
            ASSERT_FALSE(actions.empty()) << "after " << i << " moves";
            EXPECT_GE(actions.front()->GetWeight(), 3) << "a match hits three chips at least";
            actions.front()->Execute();
            Run(Seconds(5));
        }
    }
};

TEST_F(LevelPlayTest, AdvisedMovesWinTheFirstLevel)
{
    OpenLevel();
    const auto& goal = *Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals().front();
    const auto& moves = *Find<Match3::LimitationsSystem>("scenes/match3")->GetLimitations().front();
    // The limit is watched too, so a lost level ends the loop and then fails the expectation below
    // it.
    while (!goal.IsReached() && !moves.IsReached())
        PlayMoves(1);
    EXPECT_TRUE(goal.IsReached());
    EXPECT_GT(moves.GetNormalizedProgress(), 0);
}

TEST_F(LevelPlayTest, APopupThatComesWhileTheLevelIsLoadedDoesNotSpoilIt)
{
    Match3::SkipTutorials();
    Find<Match3::BaseLoadingSequenceM3>("scenes/home")->LoadCurrentMatch3Level();
    while (World->FindSceneByPath("scenes/home"))
        RunFrame();
    // Home is gone in this very frame, and its popup system with it, so the popup is shown through
    // the global one while the level is still on its way.
    const auto popups = Find<Core::PopupSystem>("scenes/global");
    popups->Show(LoadPopup("purchase-done"));
    Run(Seconds(6));
    popups->HideAll();
    Run(Seconds(1));
    PlayMoves(2);
    EXPECT_TRUE(Find<Match3::FieldStabilizationSystem>("scenes/match3")->IsFieldStable());
}

/// Levels are tried out with their seeds, so the numbers behind them must never change.
TEST_F(LevelPlayTest, ASeedAlwaysGivesTheSameGame)
{
    SetLevelField("_randomSeeds", std::vector<int> { 11 });
    SetEmptyBoard();
    OpenLevel();
    EXPECT_EQ(Show(), "GGPGYG PGPGPG BBGRBB BYPYRP GYYPGB BGPBPG ");
    // The text begins with y = 5, so { 2, 3 } is the third letter of the third group: a G with an
    // R to its right.
    Find<Match3::MovesSystem>("scenes/match3")
        ->MakeMove(*Find<Match3::GridSystem>("scenes/match3")->GetCell({ 2, 3 }), Match3::Direction::Right);
    Run(Seconds(3));
    // The swap brings the G to x = 3, in line with those at y = 4 and 5. The three vanish, and Y,
    // B and G take the places at y = 3, 4 and 5. The R stays at { 2, 3 }, and the rest of the
    // board is unchanged.
    EXPECT_EQ(Show(), "GGPGYG PGPBPG BBRYBB BYPYRP GYYPGB BGPBPG ");
}

TEST_F(LevelPlayTest, WithoutAMoveTheChipsAreShuffled)
{
    SetEmptyBoard();
    OpenLevel();
    const auto collector = Find<Match3::PlayerActionCollector>("scenes/match3");
    for (const auto& cell : Find<Match3::GridSystem>("scenes/match3")->GetCells()) {
        const auto position = cell->GetGridPosition();
        // Colours follow (x + 2y) % 5: the lowest row reads Red, Green, Blue, Yellow, Purple, Red,
        // and the next begins with Blue. Equal colours in a row or column are therefore five cells
        // apart. A swap needs two of a colour at most two cells apart to complete a three, so no
        // move is left.
        Match3::ChipTagSet tags;
        tags.Add(Engine::AssetStore::Current().Load<Match3::ChipTag>(
            std::array { "match3/tags/Red", "match3/tags/Green", "match3/tags/Blue", "match3/tags/Yellow",
                "match3/tags/Purple" }[size_t(position.X + 2 * position.Y) % 5]));
        cell->GetChip()->GetTags().SetOwnTags(tags);
    }
    ASSERT_TRUE(collector->CollectPlayerActions().empty());

    EXPECT_TRUE(Find<Match3::ShuffleSystem>("scenes/match3")->TryShuffle(Match3::ShuffleMode::Animated));
    Run(Seconds(3));
    EXPECT_FALSE(collector->CollectPlayerActions().empty());
    ExpectViewsInPlace();
}

/// Which happens soon on a small board. The level's goal is red.
TEST_F(LevelPlayTest, AMatchMadeByShufflingWaitsUntilTheChipsHaveLanded)
{
    // The letters leave out red, so the goal cannot be reached and end the level during the twenty
    // shuffles.
    SetLevelField("_board", Match3::BoardSketch { std::vector<std::string>(3, "...."), "GBYP" });
    OpenLevel();
    for (int i = 0; i < 20; ++i) {
        Find<Match3::ShuffleSystem>("scenes/match3")->Shuffle(Match3::ShuffleMode::Animated);
        Run(Seconds(5));
        ASSERT_TRUE(Find<Match3::FieldStabilizationSystem>("scenes/match3")->IsFieldStable()) << i;
        ExpectViewsInPlace();
        // A failed ASSERT inside ExpectViewsInPlace leaves only that helper, so the loop has to
        // look for failures itself.
        ASSERT_FALSE(HasFailure()) << i;
    }
}

TEST_F(LevelPlayTest, AFailedShuffleWhirlsTheChipsAboutAndShowsThemAgain)
{
    SetEmptyBoard();
    OpenLevel();
    const auto grid = Find<Match3::GridSystem>("scenes/match3");
    Match3::ChipTagSet red;
    red.Add(Engine::AssetStore::Current().Load<Match3::ChipTag>("match3/tags/Red"));
    // With every chip red, all arrangements are the same, and no shuffle can bring a better board.
    for (const auto& cell : grid->GetCells())
        cell->GetChip()->GetTags().SetOwnTags(red);
    const auto countShown = [&] {
        return std::ranges::count_if(grid->GetCells(),
            [](const auto& cell) { return cell->GetChip()->GetPresenter()->GetViewObject().IsActive(); });
    };
    const auto shown = countShown();

    EXPECT_FALSE(Find<Match3::ShuffleSystem>("scenes/match3")->TryShuffle(Match3::ShuffleMode::Animated));
    EXPECT_FALSE(Log.Take().empty());
    // Looked at twice: after 0.75 seconds no view is active, after 1.25 seconds as many are as
    // before the shuffle.
    Run(Seconds(0.75f));
    EXPECT_EQ(countShown(), 0);
    Run(Seconds(0.5f));
    EXPECT_EQ(countShown(), shown);
}

TEST_F(LevelPlayTest, ALevelLeavesNothingBehind)
{
    const auto play = [this] {
        OpenLevel();
        PlayMoves(2);
        GoHome();
        return Engine::Object::CountAlive();
    };
    // The first round may create objects that stay for good, so it gives the measure for the
    // second.
    const auto alive = play();
    EXPECT_EQ(play(), alive);
}

TEST_F(LevelPlayTest, TheGameCanEndInAnyFrameOfItsLoad)
{
    constexpr int FramesOfALoad = 16;
    // Each round cuts off a new load one frame later than the last, from 1 to 16. Nothing is
    // compared; the restart itself has to come through, and it also brings back the home from
    // which the next round starts.
    for (int frames = 1; frames <= FramesOfALoad; ++frames) {
        Find<Match3::BaseLoadingSequenceM3>("scenes/home")->LoadCurrentMatch3Level();
        for (int i = 0; i < frames; ++i)
            RunFrame();
        StartAgain();
    }
}

TEST_F(LevelPlayTest, WhoGivesUpLosesALifeAndIsAskedHowToGoOn)
{
    OpenLevel();
    auto& lives = GetItem("Lives");
    ASSERT_EQ(lives.GetCount(), 5);
    // Uses up the moves without touching the board, so no match can reach the goal in the
    // meantime.
    for (int move = 0; move < 50; ++move)
        Find<Match3::MovesSystem>("scenes/match3")->MoveSucceed.Raise();
    Run(Seconds(4));
    Tap("popups/level-out-of-moves", "Panel/Content/GiveUp");
    Run(Seconds(2));
    EXPECT_EQ(lives.GetCount(), 4);
    const auto popup = Find<Core::PopupSystem>("scenes/match3")->GetCurrentPopup();
    ASSERT_TRUE(popup);
    // A popup has a scene of its own, and the path of that scene tells which one is open.
    EXPECT_EQ(popup->GetObject().GetScene()->GetPath(), "popups/level-debriefing");
}

}
