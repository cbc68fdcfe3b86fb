/*
 * Lives through a new player's first minutes at home: the opening talk, the wishes that pop up
 * after it and the pointers that show where to press. The constructor starts a fresh story and
 * waits for the first phrase; tests then go on by tapping, closing popups and coming home again.
 * Most of what they check depends on that sequence, so the waits between the steps belong to the
 * test.
 */
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/Transform.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/Display.h"
#include "engine/input/Pointers.h"
#include "game/pet/PetsSettings.h"
#include "game/progression/dialogues/DialogueManager.h"
#include "game/progression/quests/QuestManager.h"
#include "game/progression/tutorial/ConditionalTutorialWish.h"
#include "support/Fields.h"
#include "support/GameTest.h"
#include "support/WonLevels.h"

namespace Morvane::Game {

/// The first minutes of a player who knows nothing yet.
class FirstVisitTest : public GameTest {
protected:
    FirstVisitTest()
        : GameTest(Story::New)
    {
        Run(Seconds(2));
    }

    /// Somewhere in the middle, where no button is.
    void Tap()
    {
        // The frame between press and release lets the game see the finger down before it goes up.
        // The wait afterwards gives the next phrase time to appear.
        auto& pointers = World->GetSystem<Engine::Pointers>();
        const auto middle = Engine::Vector2(Engine::Display::GetSize()) / 2;
        pointers.Press(0, middle);
        RunFrame();
        pointers.Release(0, middle);
        Run(Seconds(1.5f));
    }
    bool IsAnybodyTalking() { return !GetObject("Main/Dialogues/Phrase").GetChildren().empty(); }
    static bool IsPopupOpen() { return bool(Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup()); }
    /// Somebody points at the place.
    static bool IsShown(const std::string& place)
    {
        // A place is found by its id, wherever it lies in the scene. One that is not there counts
        // as not shown.
        const auto id =
            Engine::AssetStore::Current().Load<Core::TransformLookupId>("progression/tutorial/places/" + place);
        const auto found = Find<Core::TransformLookupSystem>("scenes/home")->FindTransform(id);
        return found && found->GetObject().FindChild("Pointer");
    }
};

TEST_F(FirstVisitTest, ANewPlayerIsToldTheStoryAndShownTheWayOnce)
{
    EXPECT_TRUE(IsAnybodyTalking());
    EXPECT_FALSE(IsPopupOpen());
    for (int phrase = 0; phrase < 3; ++phrase)
        Tap();
    EXPECT_FALSE(IsAnybodyTalking());

    // The wishes come up by themselves some time after the last phrase.
    Run(Seconds(6));
    EXPECT_TRUE(IsPopupOpen());
    EXPECT_TRUE(IsShown("wish"));
    CloseWishes();
    EXPECT_TRUE(IsShown("play"));
    Tap();
    EXPECT_FALSE(IsShown("play"));

    // Home is entered anew; neither the talk nor the pointer may come back.
    GoHome();
    Run(Seconds(3));
    EXPECT_FALSE(IsAnybodyTalking());
    EXPECT_FALSE(IsShown("play"));
}

TEST_F(FirstVisitTest, TheHandLeadsToTheWishesOnlyWhenOneCanBePaid)
{
    SkipStory();
    // The condition asset itself is pointed at a level that is then entered as won, so only the
    // coins are left to decide.
    SetField(*Engine::AssetStore::Current().Load<ConditionalTutorialWish>("progression/tutorial/conditions/care"),
        "_wonLevel", Match3::LevelReference("match3/levels/01-yarn"));
    SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/global"), { "match3/levels/01-yarn" });
    auto& coins = GetItem("Coins");
    // Wishes are closed before looking, and a second passes for the hand to appear.
    const auto comeHome = [this] {
        GoHome();
        Run(Seconds(4));
        CloseWishes();
        Run(Seconds(1));
        return IsShown("care");
    };
    // With nothing left no wish can be paid; the 60 coins received below are enough for one.
    coins.TrySpend(coins.GetCount());
    EXPECT_FALSE(comeHome());
    coins.TryReceive(60);
    EXPECT_TRUE(comeHome());
}

TEST_F(FirstVisitTest, NobodyPointsAtAWishThatIsFulfilled)
{
    const auto kitten = Engine::AssetStore::Current().Load<PetId>("progression/new-friend/pet");
    Find<PetsSettings>("scenes/home")->GetSettings(kitten).Name = "Tom";
    const auto bath = Engine::AssetStore::Current().Load<QuestAsset>("progression/new-friend/arrival/wash");
    // Name and quest are settled while the story is still being told, before the wishes open and a
    // pointer could be placed.
    Find<QuestManager>("scenes/home")->GetQuest(bath)->SetState(Quest::QuestState::Finished);
    for (int phrase = 0; phrase < 3; ++phrase)
        Tap();
    Run(Seconds(6));
    EXPECT_TRUE(IsPopupOpen());
    EXPECT_FALSE(IsShown("wish"));
}

TEST_F(FirstVisitTest, TheNextStoryWaitsForAPopup)
{
    for (int phrase = 0; phrase < 3; ++phrase)
        Tap();
    Run(Seconds(6));
    CloseWishes();
    Open("settings");
    // Puts the running activity at its end while the settings are open. Six seconds would do for
    // the next talk, as the end of the test shows, but the popup holds it back.
    Find<ExecutionFSMController>("scenes/home")->GetExecution()->SetState("End");
    Run(Seconds(6));
    EXPECT_FALSE(IsAnybodyTalking());
    CloseWishes();
    Run(Seconds(6));
    EXPECT_TRUE(IsAnybodyTalking());
}

}
