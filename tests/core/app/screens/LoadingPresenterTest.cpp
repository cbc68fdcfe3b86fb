/*
 * Drives a loading screen through whole scene loads and checks the order of what listeners hear.
 * The fixture puts a presenter, a lock helper and two screen providers beside the loading system,
 * then writes the events of presenter and loading system into one diary string, so a single
 * comparison proves both which events came and in which order. A test starts a project, asks for
 * scenes, runs a number of frames and takes the diary. The last test uses the base fixture without
 * a presenter and follows a progress bar instead.
 */
#include "core/app/screens/LoadingPresenter.h"

#include "core/app/scenes/LoadingTest.h"
#include "core/app/screens/LoadingScreen.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Slider.h"

namespace Morvane::Core {

/// Takes five frames to appear and to go.
class TestScreen final : public LoadingScreen {
public:
    Engine::Routine Show() override { return Move(); }
    Engine::Routine Hide() override { return Move(); }

private:
    static Engine::Routine Move()
    {
        // Each pass gives control back until the next frame. The run lengths in the tests are
        // measured against this count, so a change here shifts what they find after Run(5).
        for (int frames = 0; frames < 5; ++frames)
            co_await Engine::NextFrame();
    }
};
// The template names this type only as text, so it has to be registered under that name.
REGISTER_TYPE(TestScreen);

class LoadingPresenterTest : public LoadingTest {
protected:
    // Hides the base method of the same name. The components are text that begins with a comma
    // because they are appended to a list.
    void StartProject(const std::map<std::string, std::string>& scenes)
    {
        // Both providers refer to this asset by name, so it is loaded before the project.
        LoadAsset("screen",
            R"({ "type": "Template", "object": { "name": "Screen", "components": [ { "type": "TestScreen" } ] } })");
        LoadingTest::StartProject(scenes, R"(, { "type": "LoadingPresenter" }, { "type": "LoadingScreenLockHelper" },
            { "type": "LoadingScreenProvider", "_loadingScreenType": "Logo", "_loadingScreenTemplate": "screen" },
            { "type": "LoadingScreenProvider", "_loadingScreenType": "Match3", "_loadingScreenTemplate": "screen" })");
        Presenter = Loading->GetObject().Get<LoadingPresenter>();
        Locks = Loading->GetObject().Get<LoadingScreenLockHelper>();
        _subscriptions.push_back(Presenter->ScreenShowing.Add([this] { Diary += "screen "; }));
        _subscriptions.push_back(Presenter->ScreenHidden.Add([this] { Diary += "hidden "; }));
        // The scene's own name is the entry, so "hidden Home " means that the screen had gone
        // before SceneLoaded was raised.
        _subscriptions.push_back(Loading->SceneLoaded.Add([this](const std::string& scene) { Diary += scene + " "; }));
    }
    // Empties the diary while handing it over, so a comparison covers only what came since the
    // last call.
    std::string TakeDiary() { return std::exchange(Diary, {}); }

    Engine::Ref<LoadingPresenter> Presenter;
    Engine::Ref<LoadingScreenLockHelper> Locks;
    std::string Diary;

private:
    // Declared after Diary, so the handles are destroyed before the string that the handlers write
    // to.
    std::vector<Engine::Subscription> _subscriptions;
};

TEST_F(LoadingPresenterTest, TheLoadBeginsBehindTheScreenAndEndsWhenThatHasGone)
{
    StartProject({ { "Home", "" } });
    Loading->LoadSceneSingle("Home", LoadingScreenType::Logo);
    // ScreenShowing is raised within the call itself, before a frame has run.
    EXPECT_EQ(TakeDiary(), "screen ");
    Run(5);
    EXPECT_FALSE(Loading->IsSceneLoaded("Home"));
    Run(5);
    EXPECT_TRUE(Loading->IsSceneActive("Home"));
    // The scene is active already, but SceneLoaded is held back until the screen has finished
    // hiding, which takes another five frames.
    EXPECT_EQ(TakeDiary(), "");
    Run(10);
    EXPECT_EQ(TakeDiary(), "hidden Home ") << "also when the scene held nothing";
    EXPECT_FALSE(Presenter->IsScreenUp());
}

TEST_F(LoadingPresenterTest, StaysUntilTheSceneIsReadyToBeSeen)
{
    StartProject({ { "Home", "" } });
    // With no screen up there is nothing to hold, and the lock that comes back tests false.
    EXPECT_FALSE(Locks->Lock());
    Loading->LoadSceneSingle("Home", LoadingScreenType::Logo);
    // Taken and given back while the screen is still appearing: a count that falls to zero this
    // early must not make the screen leave before the load is done.
    auto early = Locks->Lock();
    early.Release();
    auto first = Locks->Lock();
    auto second = Locks->Lock();
    Run(30);
    // One of two locks is still out, so the screen stays, although thirty frames are far more than
    // the five it needs to go.
    first.Release();
    Run(30);
    EXPECT_EQ(TakeDiary(), "screen ");
    second.Release();
    Run(30);
    EXPECT_EQ(TakeDiary(), "hidden Home ");
}

TEST_F(LoadingPresenterTest, LoadsShareTheScreenUnlessItIsOnItsWayOut)
{
    StartProject({ { "Home", "" }, { "Level", "" } });
    Loading->LoadSceneSingle("Home", LoadingScreenType::Logo);
    auto lock = Locks->Lock();
    Run(20);
    EXPECT_TRUE(Loading->IsSceneActive("Home"));
    // Home is loaded and only the lock keeps its screen up. This load does not join that screen;
    // it waits, and later gets one of its own, hence the second "screen hidden" in the diary.
    const auto level = Loading->LoadSceneSingle("Level", LoadingScreenType::Match3);
    Run(20);
    EXPECT_EQ(level->GetProgress(), 0) << "held until the first screen has gone";
    lock.Release();
    // Long enough for the first screen to go, the second to come and go, at five frames each, and
    // the load in between.
    Run(40);
    EXPECT_EQ(TakeDiary(), "screen hidden Home screen hidden Level ");
}

TEST_F(LoadingPresenterTest, WhoHearsThatTheScreenHasGoneMayLoadTheNextScene)
{
    StartProject({ { "Home", "" }, { "Level", "" } });
    const auto next = Presenter->ScreenHidden.Add([this] {
        // The second ScreenHidden runs this handler too, and the check keeps it from asking for
        // Level once more. The request is made before Home has been announced, yet "Home " still
        // precedes the second "screen " in the diary.
        if (!Loading->IsSceneLoaded("Level"))
            Loading->LoadSceneSingle("Level", LoadingScreenType::Logo);
    });
    Loading->LoadSceneSingle("Home", LoadingScreenType::Logo);
    Run(60);
    EXPECT_EQ(TakeDiary(), "screen hidden Home screen hidden Level ");
    EXPECT_FALSE(World->Find<TestScreen>());
}

TEST_F(LoadingPresenterTest, AFailedLoadComesHomeBehindTheSameScreen)
{
    StartProject({ { "Home", "" } });
    Loading->LoadSceneSingle("Home", LoadingScreenType::None);
    Run(10);
    // Drops the entries of the first load, so that the next comparison is about the failed one
    // alone.
    TakeDiary();
    Loading->LoadSceneSingle("Missing", LoadingScreenType::Match3);
    Run(40);
    EXPECT_EQ(TakeDiary(), "screen hidden Home ");
    EXPECT_TRUE(Loading->IsSceneActive("Home"));
    Log.Take();
}

TEST_F(LoadingPresenterTest, AGameThatCannotFindItsHomeDoesNotHideThat)
{
    // No scene exists here, not even one to fall back on. The screen must still go, and no scene
    // name may follow "hidden ".
    StartProject({});
    Loading->LoadSceneSingle("Missing", LoadingScreenType::Logo);
    Run(40);
    EXPECT_EQ(TakeDiary(), "screen hidden ");
    Log.Take();
}

TEST_F(LoadingTest, TheProgressBarWalksAndWaitsForTheLoad)
{
    const auto work = std::make_shared<TimedProcess>();
    // Work is static, so the test can set it before the scene and its content exist.
    SlowContent::Work = work;
    StartProject({ { "Slow", "" } },
        R"(, { "type": "Slider" }, { "type": "LoadingProgressBar", "_slider": "@Project:Slider", "_updateDelta": 0.1 },
            { "type": "TextLabel" }, { "type": "ProcessProgressTextPresenter", "_slider": "@Project:Slider" })");
    const auto text = Loading->GetObject().Get<Engine::TextLabel>();
    EXPECT_EQ(text->GetText(), "0%");
    const auto slider = Loading->GetObject().Get<Engine::Slider>();
    Loading->LoadSceneSingle("Slow", LoadingScreenType::None);
    float previous = 0;
    for (int frame = 0; frame < 20; ++frame) {
        Run(1);
        // A frame may move the bar by one _updateDelta of 0.1 at most; the extra 0.001 allows for
        // rounding.
        EXPECT_LE(slider->GetNormalizedValue(), previous + 0.101f);
        previous = slider->GetNormalizedValue();
    }
    EXPECT_NEAR(previous, 0.5f, 0.001f) << "one step beyond the 0.42 that are loaded";
    EXPECT_EQ(text->GetText(), "50%");
    work->Complete();
    // Three steps of 0.1 would lead only from 0.5 to 0.8, so reaching 1 shows that a finished load
    // is not walked at that pace.
    Run(3);
    EXPECT_EQ(slider->GetNormalizedValue(), 1);
    EXPECT_EQ(text->GetText(), "100%");
}

}
