/*
 * Starts the game from its entry scene and follows it home, through restarts, repeated scene
 * changes and a level. The fixture gives it a temporary data folder before that scene is opened,
 * so a test neither reads nor changes other saves. The tests reach the running systems through
 * ProjectContext and the containers of the scene contexts, and let time pass in seconds or in
 * single frames.
 */
#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/ContextId.h"
#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/platform/DataFolder.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"
#include "support/Tutorials.h"

namespace Morvane::Game {

/// The game as it is, from its first scene on.
class GameStartTest : public SceneTest {
protected:
    GameStartTest()
    {
        SkipStory();
        Engine::DataFolder::Set(_saves.Path);
        Engine::AssetStore::Current().OpenScene("scenes/entry");
    }
    // World belongs to the base class and would outlive _saves, which is destroyed right after
    // this body. Ending the world here means that the folder is still there while the game shuts
    // down.
    ~GameStartTest() override { World.reset(); }

    // Looked up on each call and not kept, so no test holds on to it across a reload.
    Core::LoadingSystem& GetLoading()
    {
        return *Core::ProjectContext::GetInstance().GetContainer().Resolve<Core::LoadingSystem>();
    }

private:
    TemporaryFolder _saves;
};

TEST_F(GameStartTest, ComesHomeBehindTheLogo)
{
    Run(Seconds(5));
    EXPECT_TRUE(GetLoading().IsSceneActive("scenes/home"));
    auto& home = Core::ProjectContext::GetInstance().GetSceneContext("scenes/home").GetContainer();
    EXPECT_EQ(home.Resolve<Core::GameStatesSystem>()->GetCurrentState(), Core::GameStatesSystem::States::Location);
    home.Resolve<Core::PopupSystem>()->HideAll(); // the pet's wishes
    Run(Seconds(1));
    const auto control = Engine::AssetStore::Current().Load<Core::GameControl>("controls/Home");
    EXPECT_TRUE(
        home.Resolve<Core::GameControlsSystem>()->IsControlInState(control, Core::GameControl::State::Unlocked));
    EXPECT_TRUE(home.Resolve<Core::ContextId>()->GetId().starts_with("home["));
    World->QuitApplication();
}

TEST_F(GameStartTest, StartsAgainFromTheBeginning)
{
    Run(Seconds(5));
    const size_t scenes = World->GetScenes().size();
    // The seconds are run after each reload, so the third one strikes 0.1 seconds after the
    // second, and the fourth one second after the third. The last 5 seconds give time to come
    // home, and an equal number of scenes shows that no interrupted load has left one behind.
    for (const float seconds : { 5.f, 0.1f, 1.f, 5.f }) {
        GetLoading().ReloadGame();
        Run(seconds);
    }
    EXPECT_TRUE(GetLoading().IsSceneActive("scenes/home"));
    EXPECT_EQ(World->GetScenes().size(), scenes);
}

TEST_F(GameStartTest, CanStartAgainInTheMiddleOfALoad)
{
    // The frames are counted from the last reload: the first load is cut off after 6 frames, the
    // second after 9, the third after 20.
    for (const int frames : { 6, 9, 20 }) {
        for (int i = 0; i < frames; ++i)
            RunFrame();
        GetLoading().ReloadGame();
    }
    Run(Seconds(5));
    World->QuitApplication();
}

TEST_F(GameStartTest, LeavingHomeAHundredTimesCostsNoMemory)
{
    Run(Seconds(5));
    // One trip to the global scene and back. Objects and event handlers are returned together, so
    // a handler that is never removed shows up even if no object is left over.
    const auto leaveAndReturn = [this] {
        for (const char* scene : { "scenes/global", "scenes/home" }) {
            GetLoading().LoadSceneSingle(scene, Core::LoadingScreenType::None);
            Run(Seconds(0.3f));
        }
        return std::pair(Engine::Object::CountAlive(), Engine::EventHandlerCount);
    };
    // The first trip may create things that are meant to stay, so the second one gives the
    // measure. After it come 101 more trips, and even one object lost on each would make a
    // difference of 101.
    leaveAndReturn();
    const auto alive = leaveAndReturn();
    for (int i = 0; i < 100; ++i)
        leaveAndReturn();
    EXPECT_EQ(leaveAndReturn(), alive);
}

TEST_F(GameStartTest, ALevelTakesItsPopupsWithIt)
{
    Run(Seconds(5));
    Match3::SkipTutorials();
    Core::ProjectContext::GetInstance()
        .GetSceneContext("scenes/home")
        .GetContainer()
        .Resolve<Match3::BaseLoadingSequenceM3>()
        ->LoadCurrentMatch3Level();
    Run(Seconds(6));
    // Nobody has opened this popup, so its scene came with the level and has to go with it.
    EXPECT_TRUE(GetLoading().IsSceneLoaded("popups/level-quit")) << "ahead of need";
    GetLoading().LoadSceneSingle("scenes/home", Core::LoadingScreenType::None);
    Run(Seconds(5));
    EXPECT_FALSE(GetLoading().IsSceneLoaded("popups/level-quit"));
    World->QuitApplication();
}

}
