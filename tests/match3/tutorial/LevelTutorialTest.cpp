/*
 * Opens real levels together with their tutorials and follows what a new player may do, sees and
 * is kept from doing. `OpenWithTutorial` loads a level through the home scene and waits until its
 * tutorial has begun; the tests then act through `Swipe`, which calls the moves system, or through
 * `Drag` and `Tap`, which send pointer events. Progress is read from outside, by whether a hint is
 * shown, which moves are possible and whether the pointers are locked. Changes to a level or
 * tutorial asset have to be made before it is opened.
 */
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/items/CountedItemInstance.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Pointers.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/BoosterTipSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/levels/sketch/BoardSketch.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelTilemap.h"
#include "match3/tutorial/TutorialSelectionData.h"
#include "match3/tutorial/presenters/BezelTintController.h"
#include "support/Board.h"
#include "support/GameTest.h"

#include <algorithm>

namespace Morvane::Match3 {

/// Levels with their tutorials, as somebody meets them who has never played.
class LevelTutorialTest : public GameTest {
protected:
    void OpenWithTutorial(const char* name)
    {
        auto& levels = *Find<LevelSystem>("scenes/home");
        // Drops the level that was chosen before, so the named one takes its place. The waits give
        // first the asset and then the scene with its tutorial time to get ready.
        levels.DisposeLevelAsset();
        levels.LoadLevelAsset(LevelReference(std::string("match3/levels/") + name));
        Run(Seconds(0.5f));
        levels.LoadLevelScene(Core::LoadingScreenType::None);
        Run(Seconds(5));
    }

    // Looked up on each call, because every opened level brings a new scene and a kept reference
    // would point into an old one.
    static GridSystem& Grid() { return *Find<GridSystem>("scenes/match3"); }
    // Only asks and moves nothing, so it can be used between the steps of a tutorial.
    static bool IsAllowed(Engine::Vector2Int from, Engine::Vector2Int to)
    {
        return Find<MovesSystem>("scenes/match3")->IsMovePossible(*Grid().GetCell(from), Grid().GetCell(to).Get());
    }
    void Swipe(Engine::Vector2Int from, Direction direction)
    {
        // Goes straight to the moves system without a pointer, then waits long enough for falling
        // chips to settle.
        Find<MovesSystem>("scenes/match3")->MakeMove(*Grid().GetCell(from), direction);
        Run(Seconds(5));
    }
    void WinLevel()
    {
        // Marks the goals as reached without playing, then gives the level time to finish.
        for (const auto& goal : Find<IGoalsSystem>("scenes/match3")->GetGoals())
            goal->SetReached();
        Run(Seconds(3));
    }
    /// Where the player takes a booster.
    static Engine::Vector2 FindButton(const std::string& booster)
    {
        // The button is found through its registered place, under the item's name, and not through
        // a path in the scene.
        const auto place = Engine::AssetStore::Current().Load<Core::TransformLookupId>("items/places/" + booster);
        const auto button = Find<Core::TransformLookupSystem>("scenes/match3")->FindTransform(place);
        return Engine::Camera::GetMain()->WorldToScreen(button->GetPosition()).Flat();
    }
    void Tap(Engine::Vector2 place)
    {
        auto& pointers = World->GetSystem<Engine::Pointers>();
        pointers.Press(1, place);
        RunFrame();
        pointers.Release(1, place);
        Run(Seconds(2));
    }
    /// What the level itself has made may stand behind its main object.
    const Engine::SceneObject& FindInLevel(const std::string& path)
    {
        const auto& roots = World->FindSceneByPath("scenes/match3")->GetRoots();
        // Searches by name since "Main" needn't be the first or last root. A root of that name has
        // to exist, because the result of the search is dereferenced unchecked.
        return *(*std::ranges::find(roots, "Main", [](const auto& root) { return root->GetName(); }))->FindChild(path);
    }
    static bool IsHintShown()
    {
        auto& level = Core::ProjectContext::GetInstance().GetSceneContext("scenes/match3").GetContainer();
        const auto place = level.Resolve<Engine::RectTransform>(Match3Ids::TutorialUISpawnLocation);
        // A hint is spawned as a child of this place, so having a child means that one is shown.
        return !place->GetObject().GetChildren().empty();
    }
    // Any alpha above zero counts, so news that are still fading are shown as well.
    bool AreNewsShown() { return FindInLevel("Screen/News").Get<Engine::CanvasGroup>()->GetAlpha() > 0; }
    /// With a finger.
    void Drag(Engine::Vector2Int from, Engine::Vector2Int to)
    {
        const auto place = [](Engine::Vector2Int cell) {
            return Engine::Camera::GetMain()->WorldToScreen(Grid().GetCell(cell)->GetTransform().GetPosition()).Flat();
        };
        auto& pointers = World->GetSystem<Engine::Pointers>();
        // One frame passes between the events. With `from` equal to `to` this is a touch on a
        // single cell, which is how other tests strike with the hammer or dismiss a hint.
        pointers.Press(1, place(from));
        RunFrame();
        pointers.Move(1, place(to));
        RunFrame();
        pointers.Release(1, place(to));
        Run(Seconds(2));
    }
};

TEST_F(LevelTutorialTest, TheFirstLevelAllowsOnlyTheTaughtSwapUntilItIsMade)
{
    OpenWithTutorial("01-yarn");
    EXPECT_TRUE(IsHintShown());
    // The taught swap is allowed from either of its two cells, while a swap with a cell outside
    // the pair is not.
    EXPECT_TRUE(IsAllowed({ 3, 4 }, { 3, 3 }));
    EXPECT_TRUE(IsAllowed({ 3, 3 }, { 3, 4 }));
    EXPECT_FALSE(IsAllowed({ 3, 3 }, { 2, 3 }));

    // Leads to (2, 3), which the step doesn't allow. The next swipe goes down from (3, 4) to (3,
    // 3), since y grows upwards, and that is the taught one.
    Swipe({ 3, 3 }, Direction::Left);
    EXPECT_TRUE(IsHintShown()) << "another move does not count";
    Swipe({ 3, 4 }, Direction::Down);
    EXPECT_FALSE(IsHintShown());
    EXPECT_TRUE(IsAllowed({ 3, 3 }, { 2, 3 }));
}

TEST_F(LevelTutorialTest, FourInALineMakeASpecialChipThatIsSetOffNext)
{
    // With some seeds, the chips that follow happen to make another one.
    SetField(*Engine::AssetStore::Current().Load<Level>("match3/levels/03-bone"), "_randomSeeds", std::vector { 1 });
    OpenWithTutorial("03-bone");
    Swipe({ 5, 3 }, Direction::Left);
    EXPECT_TRUE(IsHintShown());
    const auto actions =
        Find<PlayerActionCollector>("scenes/match3")->CollectPlayerActions(PlayerActionKind::Activation);
    // Asserted and not just expected, because `front` on an empty list would be undefined. Exactly
    // one action also means that the move made a single special chip.
    ASSERT_EQ(actions.size(), 1u);
    actions.front()->Execute();
    Run(Seconds(5));
    EXPECT_FALSE(IsHintShown());
    EXPECT_TRUE(IsAllowed({ 1, 1 }, { 1, 2 }));
}

TEST_F(LevelTutorialTest, TheMoveThatIsShownMakesTheSpecialChip)
{
    struct Lesson {
        const char* Level;
        Engine::Vector2Int From;
        Direction Way;
    };
    for (const auto& [level, from, way] : { Lesson { "06-bowl", { 6, 3 }, Direction::Left },
             Lesson { "08-fish", { 4, 4 }, Direction::Down }, Lesson { "09-cat", { 4, 5 }, Direction::Down } }) {
        // Names the level in a failure message, as all three lessons share the same checks.
        SCOPED_TRACE(level);
        OpenWithTutorial(level);
        EXPECT_TRUE(IsHintShown());
        Swipe(from, way);
        EXPECT_FALSE(IsHintShown());
        const auto specials =
            Find<PlayerActionCollector>("scenes/match3")->CollectPlayerActions(PlayerActionKind::Activation);
        EXPECT_FALSE(specials.empty());
        GoHome();
    }
}

/// What a step allows would leave the popup without an answer.
TEST_F(LevelTutorialTest, TheNextStepWaitsUntilThePlayerHasAnsweredAPopup)
{
    SetField(*Engine::AssetStore::Current().Load<Level>("match3/levels/03-bone"), "_randomSeeds", std::vector { 1 });
    OpenWithTutorial("03-bone");
    // `Swipe` would wait five seconds, by which time the next step would have begun. The popup has
    // to open a moment after the move, before that step takes the pointers.
    Find<MovesSystem>("scenes/match3")->MakeMove(*Grid().GetCell({ 5, 3 }), Direction::Left);
    Run(Seconds(0.1f));
    Open("level-quit");
    Run(Seconds(4));
    EXPECT_FALSE(World->GetSystem<Engine::Pointers>().HasExclusive());
    Find<Core::PopupSystem>("scenes/match3")->HideAll();
    Run(Seconds(1));
    EXPECT_TRUE(IsHintShown());
}

TEST_F(LevelTutorialTest, ATutorialWhoseChipsAreGoneIsOver)
{
    const auto level = Engine::AssetStore::Current().Load<Level>("match3/levels/01-yarn");
    // On four rows y ends at 3, so the cell (3, 4) of the taught swap doesn't exist. The tutorial
    // has to end by itself and leave other moves free.
    SetField(*level, "_board", BoardSketch { std::vector<std::string>(4, "....") });
    OpenWithTutorial("01-yarn");
    EXPECT_FALSE(IsHintShown());
    EXPECT_TRUE(IsAllowed({ 0, 0 }, { 1, 0 }));
}

TEST_F(LevelTutorialTest, ALevelThatEndsDuringItsTutorialLeavesNothingOfItBehind)
{
    // A lost and a won level end in different ways, and both have to clear the hint, the hand and
    // the pointer lock.
    for (const bool isWon : { false, true }) {
        OpenWithTutorial("01-yarn");
        EXPECT_TRUE(FindInLevel("Hints/Hand").IsActive());
        if (isWon)
            WinLevel();
        else
            Find<LevelCompletionSystem>("scenes/match3")->FailLevel(LevelResult::GivenUp);
        Run(Seconds(1));
        EXPECT_FALSE(IsHintShown());
        EXPECT_FALSE(FindInLevel("Hints/Hand").IsActive());
        EXPECT_FALSE(World->GetSystem<Engine::Pointers>().HasExclusive());
        GoHome();
    }
}

TEST_F(LevelTutorialTest, TheHammerIsTriedOutForNothing)
{
    // With some seeds, chips fall for so long that the pet speaks later.
    SetField(*Engine::AssetStore::Current().Load<Level>("match3/levels/04-house"), "_randomSeeds", std::vector { 1 });
    auto& hammer = GetItem("Hammer");
    // Takes away whatever hammers the player has, so that the one counted after opening can come
    // only from the tutorial.
    hammer.TrySpend(hammer.GetCount());
    OpenWithTutorial("04-house");
    EXPECT_EQ(hammer.GetCount(), 1) << "who has none gets one";
    Drag({ 3, 3 }, { 3, 4 });
    EXPECT_TRUE(IsHintShown()) << "only the hammer counts";
    Tap(FindButton("Hammer"));
    // The popup interrupts the player with the hammer in hand. Once it is closed the step is still
    // unfinished, and the hammer has to be taken a second time.
    Open("settings");
    Run(Seconds(1));
    Find<Core::PopupSystem>("scenes/match3")->HideAll();
    Run(Seconds(1));
    EXPECT_TRUE(IsHintShown()) << "he has to take it again";
    Tap(FindButton("Hammer"));
    // Kept before the strike to see that this chip is destroyed. The count stays at 1 after it, so
    // trying the hammer out costs nothing.
    const auto struck = Grid().GetCell({ 3, 3 })->GetChip();
    Drag({ 3, 3 }, { 3, 3 });
    EXPECT_FALSE(struck);
    EXPECT_EQ(hammer.GetCount(), 1);
    EXPECT_TRUE(IsHintShown()) << "the pet tells about its gift";
    EXPECT_FALSE(World->GetSystem<Engine::Pointers>().HasExclusive()) << "and the player can go on meanwhile";
    Tap(FindButton("Hammer"));
    EXPECT_FALSE(IsHintShown());
    EXPECT_TRUE(World->GetSystem<Engine::Pointers>().HasExclusive()) << "he has taken the hammer again";
    Run(Seconds(1));
    EXPECT_FALSE(AreNewsShown()) << "the board is shaded";
    // Puts the hammer back, which lifts the shade, so the news appear and ordinary moves are
    // possible again.
    Tap(FindButton("Hammer"));
    Run(Seconds(1));
    EXPECT_TRUE(AreNewsShown());
    EXPECT_TRUE(IsAllowed({ 3, 3 }, { 3, 4 }));

    GoHome();
    OpenWithTutorial("04-house");
    EXPECT_TRUE(IsHintShown()) << "until the level is won";
}

TEST_F(LevelTutorialTest, WhoKeepsLosingIsShownABooster)
{
    OpenWithTutorial("02-heart");
    const auto& level = World->FindSceneByPath("scenes/match3")->GetRoots().back();
    auto& tip = *level->FindChild("Screen/BoosterTip");
    // Switching the tip off and on makes it decide anew whether to appear, and the second of
    // waiting lets it fade in before its alpha is read.
    const auto show = [&] {
        tip.SetActive(false);
        tip.SetActive(true);
        Run(Seconds(1));
        return tip.Get<Engine::CanvasGroup>()->GetAlpha() > 0;
    };
    EXPECT_FALSE(show());
    auto& lives = GetItem("Lives");
    // Leaves exactly one life.
    lives.TrySpend(lives.GetCount() - 1);
    const auto save = Core::JsonNodeSerializer::DeserializeText(R"({ "FailsCount": 3 })");
    // The state is built on the node inside `save`, which therefore stays in scope. Casting to a
    // reference throws if the text isn't a dictionary.
    Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*save));
    Find<BoosterTipSystem>("scenes/match3")->Sync(state);
    EXPECT_TRUE(show());
    const auto& hand = *tip.FindChild("Hand");
    EXPECT_TRUE(hand.IsActive());
    // A touch on one cell, after which the tip has to be fully faded out.
    Drag({ 3, 3 }, { 3, 3 });
    EXPECT_EQ(tip.Get<Engine::CanvasGroup>()->GetAlpha(), 0);
}

TEST_F(LevelTutorialTest, ALineIsReadUntilTheNextTouch)
{
    // Loaded before the machine, whose step refers to it by name. The machine goes from "Idle" to
    // "Read" on "Start" and to "End" when the step has finished.
    LoadAsset("reading/step", R"({ "type": "WaitForInputAsset", "_hintTemplate": "match3/tutorial/hints/swap" })");
    LoadAsset("reading/machine", R"({ "type": "Template", "object": { "components": [
        { "type": "FSMLifetimeHandler" },
        { "type": "Fsm", "states": [
            { "name": "Idle", "on": { "Start": "Read" } },
            { "name": "Read", "steps": [ { "type": "WaitForInputAction", "Asset": "reading/step" } ], "finished": "End" },
            { "name": "End" } ] } ] } })");
    // Replaces the tutorial of this level by the machine above, which has to happen before the
    // level is opened.
    SetField(*Engine::AssetStore::Current().Load<TutorialSelectionData>("match3/tutorial/levels/01-yarn"),
        "_tutorialTemplate", Core::AssetReference<Engine::Template>("reading/machine"));
    OpenWithTutorial("01-yarn");
    EXPECT_TRUE(IsHintShown());
    Drag({ 2, 2 }, { 2, 2 });
    EXPECT_FALSE(IsHintShown());
}

TEST_F(LevelTutorialTest, NewsAreToldOnceAndTheFirstTouchIsAMoveAlready)
{
    const auto level = Engine::AssetStore::Current().Load<Level>("match3/levels/05-pond");
    // The bottom row is R G R B with an R above its G. Dragging from (1, 1) to (1, 0) exchanges
    // these two and gives R R R B, so the very touch that dismisses the news is a valid move and
    // counts against the limit.
    SetField(*level, "_board", BoardSketch { { "GBGB", "BRBG", "RGRB" } });
    OpenWithTutorial("05-pond");
    EXPECT_TRUE(AreNewsShown());
    Drag({ 1, 1 }, { 1, 0 });
    EXPECT_FALSE(AreNewsShown());
    EXPECT_GT(Find<LimitationsSystem>("scenes/match3")->GetLimitations().front()->GetNormalizedProgress(), 0);

    GoHome();
    OpenWithTutorial("05-pond");
    EXPECT_FALSE(AreNewsShown());
}

TEST_F(LevelTutorialTest, NewsGoByThemselves)
{
    OpenWithTutorial("42-water-slide");
    // Still visible after the five seconds of opening; another five without a touch have to be
    // enough for them to go.
    EXPECT_TRUE(AreNewsShown());
    Run(Seconds(5));
    EXPECT_FALSE(AreNewsShown());
}

TEST_F(LevelTutorialTest, ACellStaysBrightAsLongAsSomebodyHighlightsIt)
{
    OpenWithTutorial("02-heart");
    const auto tint = Find<BezelTintController>("scenes/match3");
    const auto tiles = tint->GetObject().Get<BezelTilemap>();
    const auto isDimmed = [&](Engine::Vector2Int cell) {
        const auto* tile = tiles->GetTile(cell);
        // A cell without a tile isn't dimmed. One with a tile counts as dimmed when its corner
        // type includes the whole bottom left flag, whatever other corners are set.
        return tile && (tile->CornerType & CellCornerType::BottomLeft) == CellCornerType::BottomLeft;
    };
    // Both highlights cover (4, 3), but just the first covers (3, 3). Releasing the first
    // therefore dims (3, 3), while (4, 3) stays bright until the second is released too.
    auto first = tint->HighlightCells({ { 3, 3 }, { 4, 3 } });
    auto second = tint->HighlightCells({ { 4, 3 } });
    EXPECT_TRUE(isDimmed({ 2, 3 }));
    first.Release();
    EXPECT_TRUE(isDimmed({ 3, 3 }));
    EXPECT_FALSE(isDimmed({ 4, 3 }));
    second.Release();
    EXPECT_FALSE(tiles->GetTile({ 2, 3 })) << "nothing is dimmed without a highlight";
}

/// Locks of the tutorial reach beyond the level.
TEST_F(LevelTutorialTest, LeavingInTheMiddleLeavesNothingLocked)
{
    OpenWithTutorial("01-yarn");
    // Makes sure that there is a lock to begin with; without it the check after going home would
    // prove nothing.
    EXPECT_TRUE(World->GetSystem<Engine::Pointers>().HasExclusive());
    GoHome();
    EXPECT_FALSE(World->GetSystem<Engine::Pointers>().HasExclusive());
}

}
