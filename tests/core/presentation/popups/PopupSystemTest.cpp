/*
 * Runs PopupSystem with real scenes, controls, input locks and a tint, and checks that whatever a
 * popup takes hold of is given back. The fixture writes the popup scenes, binds the services and
 * enables a mode in which the Home control is unlocked. Tests then show and hide popups by scene
 * name, let the game run, and look at the drawing order, the tint, the input and the open scenes.
 * ExpectNothingLeft gathers the checks for a full return to the start.
 */
#include "core/presentation/popups/PopupSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/Context.h"
#include "core/app/di/ProjectContext.h"
#include "core/app/scenes/LoadingTest.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "core/presentation/popups/ShowPopupContext.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/SceneObject.h"
#include "engine/animation/Animator.h"
#include "engine/input/Pointers.h"

namespace Morvane::Core {

// Holds the services for the tests. Shop, News and Prize get a popup; Empty is a scene without
// one, for the test of popups that cannot be shown.
class PopupSystemTest : public LoadingTest {
protected:
    PopupSystemTest()
    {
        StartProject({ { "Home", "" }, { "Shop", "" }, { "News", "" }, { "Prize", "" }, { "Empty", "" } });
        for (const char* popup : { "Shop", "News", "Prize" })
            WritePopup(popup, R"([ "Show", null ], [ "Hide", "hide" ])");
        LoadAsset("hide", R"({ "type": "Clip", "length": 0.2, "tracks": { } })");
        // The way back to Clear is slow, so a test can tell a tint that is still fading from one
        // that was put into Clear at once.
        LoadAsset("graph", R"({ "type": "AnimatorGraph", "parameters": { "IsVisible": false },
            "states": [ { "name": "Clear" }, { "name": "Dim" } ],
            "transitions": [ "Clear -> Dim when IsVisible", "Dim -> Clear when !IsVisible over 9" ] })");
        LoadAsset("controls/Home", R"({ "type": "GameControl" })");
        LoadAsset("modes/home", R"({ "type": "GameControlsMode", "_controls": [ [ "controls/Home", "Unlocked" ] ] })");
        LoadAsset("controls", R"({ "type": "PopupSettingsMap" })");

        // Loaded switched off, because the services depend on one another: all four are bound
        // first, then Prepare is called, and SetActive comes last. Switching them on earlier would
        // start them before the container knows them all.
        auto& services = Load(R"({ "name": "Services", "active": false, "components": [
            { "type": "GameControlsSystem" }, { "type": "InputLockSystem" }, { "type": "DataVariablesManager" },
            { "type": "PopupSystem", "_sortingLayerId": 1, "_popupSettingsMap": "controls",
              "_popupsTintSort": "@Services/Tint:CanvasSorter", "_popupsTintAnimator": "@Services/Tint:Animator",
              "_popupsTintAnimatorVisibilityParam": "IsVisible" } ],
          "children": [ { "name": "Tint", "components": [
            { "type": "Canvas" }, { "type": "CanvasSorter" }, { "type": "Animator", "graph": "graph" } ] } ] })");
        // Some tests replace the scene with LoadSceneSingle and go on using these services
        // afterwards.
        World->Keep(services);
        auto& project = ProjectContext::GetInstance();
        Popups = Provide<PopupSystem>(services);
        Controls = Provide<GameControlsSystem>(services);
        Provide<InputLockSystem>(services);
        Provide<DataVariablesManager>(services);
        project.GetInstantiator().Prepare(services);
        services.SetActive(true);
        Tint = services.FindChild("Tint");
        Controls->GetActiveContext().EnableModeForGood(
            Engine::AssetStore::Current().Load<GameControlsMode>("modes/home"));
    }

    // The clips are the inner entries of a JSON list, pairs of a state and a clip name; null means
    // that the step has no clip and takes no time.
    void WritePopup(const std::string& name, const std::string& clips)
    {
        WriteScene(name,
            R"(, { "type": "RectTransform" }, { "type": "Canvas" }, { "type": "CanvasSorter" },
            { "type": "ClipPlayer" }, { "type": "SimpleAnimation", "_animationClips": [ )" +
                clips + R"( ] },
            { "type": "Popup" })");
    }

    static SceneReferenceRef Name(const std::string& scene)
    {
        return Engine::AssetStore::Current().Load<SceneReference>("names/" + scene);
    }
    // For popups that must be open before the real test begins. A failing ASSERT_TRUE leaves this
    // method but not the test that called it.
    void Open(const std::string& scene)
    {
        Popups->Show(Name(scene));
        Run(10);
        ASSERT_TRUE(Popups->GetPopup(Name(scene))->IsShown());
    }
    // The popup must be loaded, since GetPopup gives nothing for one that has been closed.
    int GetOrder(const std::string& scene) { return Popups->GetPopup(Name(scene))->GetSorter()->GetSortingOrder(); }
    int GetTintOrder() { return Tint->Get<CanvasSorter>()->GetSortingOrder(); }
    bool IsTinted() { return Tint->Get<Engine::Animator>()->GetBool("IsVisible"); }

    bool CanTouchAnything() { return !World->GetSystem<Engine::Pointers>().HasExclusive(); }
    /// What lies beneath the popups answers the player.
    bool IsHomeFree()
    {
        return Controls->IsControlInState(
            Engine::AssetStore::Current().Load<GameControl>("controls/Home"), GameControl::State::Unlocked);
    }
    // The locks, the tint and the popup list are checked at once, while the scenes get a little
    // longer to unload. It suits tests that stay in the Entry scene; those that move to Home
    // compare the open scenes themselves.
    void ExpectNothingLeft()
    {
        EXPECT_TRUE(CanTouchAnything());
        EXPECT_TRUE(IsHomeFree());
        EXPECT_FALSE(Popups->HasShowingPopup());
        EXPECT_FALSE(IsTinted());
        Run(3);
        for (const auto& scene : GetOpenScenes())
            EXPECT_EQ(scene, "Entry");
    }

    Engine::Ref<PopupSystem> Popups;
    Engine::Ref<GameControlsSystem> Controls;
    Engine::Ref<Engine::SceneObject> Tint;

private:
    // Finds the service and binds it to the project's container. Must run for every service before
    // Prepare is called on their object.
    template <class T>
    static Engine::Ref<T> Provide(Engine::SceneObject& services)
    {
        const auto service = services.Get<T>();
        ProjectContext::GetInstance().GetContainer().Bind(service);
        return service;
    }
};

TEST_F(PopupSystemTest, TheLatestPopupStandsBeforeTheTint)
{
    Popups->Show(Name("Shop"));
    Popups->Show(Name("News"));
    // Input is shut off from the call to Show until the loading is over; the Home control stays
    // locked for as long as a popup is open.
    EXPECT_FALSE(CanTouchAnything());
    EXPECT_FALSE(IsHomeFree());
    Run(10);
    EXPECT_TRUE(CanTouchAnything()) << "both have been loaded";
    EXPECT_EQ(GetOrder("Shop"), 0);
    // The tint lies between the two popups, 0 < 2 < 3, and so covers Shop but not News. Once News
    // has gone, Shop moves up to 2 and the tint lies beneath it at 1.
    EXPECT_EQ(GetTintOrder(), 2);
    EXPECT_EQ(GetOrder("News"), 3);
    // The current popup is the one shown first, although News stands in front of it.
    EXPECT_EQ(Popups->GetCurrentPopup(), Popups->GetPopup(Name("Shop")));

    Popups->Hide(Name("News"));
    Run(20);
    EXPECT_EQ(GetOrder("Shop"), 2);
    EXPECT_EQ(GetTintOrder(), 1);
    EXPECT_FALSE(IsHomeFree());
    Popups->Hide(Name("Shop"));
    Run(20);
    ExpectNothingLeft();
}

TEST_F(PopupSystemTest, APopupIsToldWhatItWasOpenedWithAndCanBeOpenedAgain)
{
    std::string heard;
    for (const char* time : { "first ", "second " }) {
        const auto args = std::make_shared<Popup::Args>();
        args->ShowedCallback = [&] { heard += "shown "; };
        args->ClosedCallback = [&, time] { heard += time; };
        Popups->Show(Name("Shop"), args);
        Run(10);
        // A second Show of an open popup is refused with an error and must not replace the
        // arguments of the first, whose ClosedCallback is still to come.
        EXPECT_THROW(Popups->Show(Name("Shop"), std::make_shared<Popup::Args>()), Engine::ArgumentError);
        EXPECT_EQ(Log.Take().back(), "Trying to enable not disabled game controls mode for scene Shop.");
        EXPECT_EQ(Popups->GetPopupArgs("Shop"), args) << "the open one is left in peace";
        Popups->Hide(Name("Shop"));
        Run(20);
    }
    EXPECT_EQ(heard, "shown first shown second ");
    ExpectNothingLeft();
}

TEST_F(PopupSystemTest, APopupThatCannotBeShownLocksNothing)
{
    LoadAsset("names/Missing", R"({ "type": "SceneReference", "_scene": "Missing" })");
    const std::pair<const char*, const char*> cases[] {
        { "Missing", "The popup Missing can't be loaded:" },
        { "Empty", "The scene Empty has no popup at its top" },
    };
    for (const auto& [scene, reason] : cases) {
        bool hasGoneOn = false;
        // The routine gets what it needs as parameters and not as captures, because parameters
        // live in the coroutine while captures live in the lambda. The flag is passed by reference
        // and must outlast the wait, so Run comes before the end of the loop's body.
        const auto wait = [](PopupSystem& popups, SceneReferenceRef name, bool& isOver) -> Engine::Routine {
            co_await popups.ShowPopupWaitUntilHidden(name);
            isOver = true;
        };
        // Empties the log, so that the message found below belongs to this case.
        Log.Take();
        Popups->Start(wait(*Popups, Name(scene), hasGoneOn));
        Run(10);
        EXPECT_TRUE(hasGoneOn) << scene;
        const auto log = Log.Take();
        EXPECT_NE(std::ranges::find(log, reason), log.end()) << scene;
        ExpectNothingLeft();
    }
    // A failed attempt must leave the system able to open the next popup.
    Open("Shop");
}

TEST_F(PopupSystemTest, OneThatClosesItselfAtOnceLeavesNothingBehind)
{
    WritePopup("Shop", R"([ "Show", null ], [ "Hide", null ])");
    // The last argument is called once the popup is shown. Without clips the hiding then starts
    // and ends inside the showing, where a lock taken too late would stay behind.
    Popups->Show(Name("Shop"), {}, [this] { Popups->Hide(Name("Shop")); });
    Run(10);
    ExpectNothingLeft();
}

TEST_F(PopupSystemTest, ClosesAllBeforeAnotherOpens)
{
    Open("Shop");
    Open("News");
    ProjectContext::GetInstance()
        .GetInstantiator()
        .InstantiateObject<ShowPopupContext>(OtherPopups::Close)
        ->Show(Name("Prize"));
    // Prize has to wait: the two open popups are closed first.
    EXPECT_FALSE(Popups->IsShowingPopup(Name("Prize")));
    Run(30);
    EXPECT_FALSE(Popups->GetPopup(Name("Shop")));
    EXPECT_FALSE(Popups->GetPopup(Name("News")));
    EXPECT_TRUE(Popups->GetPopup(Name("Prize"))->IsShown());

    int calls = 0;
    Popups->HideAll([&] { ++calls; });
    Run(20);
    Popups->HideAll([&] { ++calls; });
    // The second HideAll finds nothing to close and still calls back, inside the call, as no time
    // passes before this check.
    EXPECT_EQ(calls, 2);
    ExpectNothingLeft();
}

TEST_F(PopupSystemTest, WhatIsStillOnItsWayDoesNotOpenOverTheNextScene)
{
    Open("News");
    // Two popups are on their way when the scene changes: Prize waits for the closing to end, and
    // Shop has just been asked for. Neither may appear over Home.
    Popups->HideAll([this] { Popups->Show(Name("Prize")); });
    Popups->Show(Name("Shop"));
    Loading->LoadSceneSingle("Home", LoadingScreenType::None);
    Run(20);
    EXPECT_FALSE(Popups->HasShowingPopup());
    EXPECT_TRUE(CanTouchAnything());
    EXPECT_TRUE(IsHomeFree());
    EXPECT_EQ(GetOpenScenes(), std::vector<std::string> { "Home" });
    // Giving up the earlier request must not leave the name Shop taken.
    Open("Shop");
}

TEST_F(PopupSystemTest, PopupsGoWithTheSceneBeneathThem)
{
    Open("Shop");
    Open("News");
    bool isTold = false;
    const auto closed = Popups->PopupClosed.Add([&](Popup&) { isTold = true; });
    Loading->LoadSceneSingle("Home", LoadingScreenType::None);
    Run(10);
    // Popups that go with their scene do not raise PopupClosed, unlike those closed by Hide.
    EXPECT_FALSE(isTold);
    EXPECT_FALSE(Popups->HasShowingPopup());
    EXPECT_TRUE(Tint->Get<Engine::Animator>()->IsInState("Clear")) << "a tint that fades would dim the new scene";
    EXPECT_TRUE(IsHomeFree());
    EXPECT_EQ(GetOpenScenes(), std::vector<std::string> { "Home" });
    Open("Shop");
}

}
