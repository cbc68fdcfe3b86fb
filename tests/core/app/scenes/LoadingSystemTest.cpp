/*
 * Loads small scenes through the loading system frame by frame and checks which are open, which
 * are active and what was logged. StartProject writes the scenes with their dependencies, a load
 * is then asked for, and it advances while Run turns frames. A single load replaces the previous
 * scene, while an additive one is held by its handle. The scene Slow carries content whose work
 * and failure a test sets beforehand.
 */
#include "core/app/scenes/LoadingSystem.h"

#include "core/app/scenes/LoadingTest.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/FramePace.h"
#include "engine/platform/QuitProgram.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

class LoadingSystemTest : public LoadingTest { };

using Scenes = std::vector<std::string>;

TEST_F(LoadingSystemTest, ASingleLoadGoesThroughItsMomentsInOrder)
{
    StartProject({ { "Core", R"("_isStatic": true)" }, { "Home", R"("_dependencies": [ "names/Core" ])" } });
    const auto load = Loading->LoadSceneSingle("Home", LoadingScreenType::Logo);
    Run(20);
    EXPECT_TRUE(load->IsCompleted());
    // Core is loaded in full after the old scenes have been unloaded and before Home counts its
    // static dependencies as loaded. Home waits for it, so its own scene comes after.
    EXPECT_EQ(TakeMoments(), R"(Home: starting
Home: priority High
Home: preparing
Home: previous scene released
Home: released scenes switched off
Home: loader scene active
Home: released scenes unloaded
Core: starting
Core: priority High
Core: static dependencies loaded
Core: scenes loaded
Core: contexts initialised
Core: content loaded
Core: content activated
Core: priority released
Core: completing
Core: loaded
Home: static dependencies loaded
Home: scenes loaded
Home: contexts initialised
Home: content loaded
Home: content activated
Home: priority released
Home: completing
Home: loaded
)");
    EXPECT_EQ(GetOpenScenes(), (Scenes { "Core", "Home" })) << "the entry scene has gone";
    EXPECT_TRUE(Loading->IsSceneActive("Home"));
    EXPECT_EQ(World->GetActiveScene().GetName(), "Home");
}

TEST_F(LoadingSystemTest, TheNextSingleSceneReplacesThePreviousOne)
{
    StartProject({ { "Home", R"("_parts": [ "names/Garden" ])" }, { "Garden", "" }, { "Level", "" } });
    Loading->LoadSceneSingle("Home", LoadingScreenType::None);
    Run(10);
    EXPECT_EQ(GetOpenScenes(), (Scenes { "Home", "Garden" }));

    std::string left;
    const auto unloading = Loading->SceneUnloading.Add([&](const std::string& scene) { left += scene + " "; });
    // Both belong to the loading system, which survives the change of scene. The running change is
    // stopped along the way, the delayed call isn't.
    const auto change = Engine::Tweens::Change<float>(*Loading, 0, 1, 100, [](float) { });
    const auto call = Engine::Tweens::After(*Loading, 100, {});
    Loading->LoadSceneSingle("Level", LoadingScreenType::None);
    // Refused at once, without a process, so it can't disturb the load of Level that has begun.
    EXPECT_FALSE(Loading->LoadSceneSingle("Home", LoadingScreenType::None)) << "one at a time";
    EXPECT_EQ(
        Log.Take().back(), "Trying to load scene single, while previous scene is still loading New scene name: Home");
    Run(10);
    EXPECT_EQ(GetOpenScenes(), Scenes { "Level" });
    EXPECT_EQ(left, "Garden Home ") << "parts go first";
    EXPECT_FALSE(change.IsRunning());
    EXPECT_TRUE(call.IsRunning()) << "somebody may wait for it";
}

TEST_F(LoadingSystemTest, WaitsForContentAndForWhoeverHoldsIt)
{
    StartProject({ { "Home", "" }, { "Slow", "" } });
    const auto work = std::make_shared<TimedProcess>();
    SlowContent::Work = work;
    Hold start, end;
    // Locking the hold that is passed in keeps the load waiting after the listener has returned.
    const auto starting =
        Loading->LoadingStarting.Add([&](const SceneLoad::Request&, Hold& hold) { start = hold.Lock(); });
    const auto completing = Loading->LoadingCompleting.Add([&](const std::string&, Hold& hold) { end = hold.Lock(); });
    bool isLoaded = false;
    const auto loaded = Loading->SceneLoaded.Add([&](const std::string&) { isLoaded = true; });

    const auto load = Loading->LoadSceneSingle("Slow", LoadingScreenType::None);
    Run(5);
    // Five frames pass and the scene isn't even known yet, because the start is held.
    EXPECT_FALSE(Loading->GetScene("Slow"));
    EXPECT_FALSE(Engine::FramePace::IsHurried);
    start.Release();
    Run(5);
    EXPECT_TRUE(load->IsWaiting());
    EXPECT_TRUE(Engine::FramePace::IsHurried) << "the player waits for it";
    EXPECT_FALSE(Loading->IsSceneActive("Slow"));
    EXPECT_NEAR(load->GetProgress(), 0.511f / 1.211f, 0.001f);
    work->Complete();
    Run(2);
    EXPECT_TRUE(load->IsCompleted());
    EXPECT_FALSE(Engine::FramePace::IsHurried);
    // The load is complete before SceneLoaded is raised; releasing the last hold raises it at
    // once, without another frame.
    EXPECT_FALSE(isLoaded);
    end.Release();
    EXPECT_TRUE(isLoaded);
}

TEST_F(LoadingSystemTest, AFailedLoadSaysWhyAndBringsThePlayerHome)
{
    // Home is loaded first so that each failure has somewhere to return to.
    StartProject({ { "Home", "" }, { "Slow", "" }, { "Orphan", R"("_dependencies": [ "names/Home" ])" } });
    Loading->LoadSceneSingle("Home", LoadingScreenType::None);
    Run(10);
    SlowContent::IsBroken = true;
    // The three fail at different stages: opening the scene, loading its content, composing its
    // context.
    const std::pair<std::string, std::string> cases[] {
        { "Missing", "The scene Missing can't be opened" },
        { "Slow", "no such room" },
        { "Orphan", "The context of Orphan could not be composed" },
    };
    for (const auto& [scene, reason] : cases) {
        // Emptied before each case, so that a reason logged by an earlier one can't be found.
        Log.Take();
        const auto load = Loading->LoadSceneSingle(scene, LoadingScreenType::None);
        Run(20);
        EXPECT_TRUE(load->GetError());
        EXPECT_EQ(GetOpenScenes(), Scenes { "Home" });
        EXPECT_TRUE(Loading->IsSceneActive("Home"));
        const auto log = Log.Take();
        EXPECT_NE(std::ranges::find(log, reason), log.end()) << scene;
    }
}

TEST_F(LoadingSystemTest, WithoutAHomeThePlayerIsToldWhyTheGameEnds)
{
    StartProject({ { "Slow", "" } });
    SlowContent::IsBroken = true;
    Loading->LoadSceneSingle("Slow", LoadingScreenType::None);
    Run(20);
    // The reason is a global, so it is taken out here and doesn't reach the next test.
    EXPECT_THAT(std::exchange(Engine::QuitReason, {}), testing::HasSubstr("Slow"));
    Log.Take();
}

TEST_F(LoadingSystemTest, WhatCannotBeLoadedAheadHoldsNobodyUp)
{
    StartProject({ { "Slow", "" } });
    SlowContent::IsBroken = true;
    const auto load = Loading->PreloadScene("Slow", LoadingPriority::Low, SceneInitializationMode::None);
    Run(20);
    // The process counts as completed although its content failed; the failure is found in the
    // log.
    EXPECT_TRUE(load->IsCompleted());
    EXPECT_FALSE(Log.Take().empty());
}

TEST_F(LoadingSystemTest, ASceneCannotBuildOnOneThatSleeps)
{
    StartProject({ { "Shop", "" }, { "Sale", R"("_dependencies": [ "names/Shop" ])" } });
    // Shop is open but not initialised, as the mode is None, so its context can't serve as a
    // parent for Sale.
    const auto shop = Loading->LoadSceneAdditive("Shop", SceneInitializationMode::None, LoadingPriority::Low);
    Run(5);
    const auto sale = Loading->LoadSceneAdditive("Sale", SceneInitializationMode::Init, LoadingPriority::Low);
    Run(5);
    EXPECT_TRUE(sale.GetLoadProcess()->GetError());
    const auto log = Log.Take();
    EXPECT_NE(std::ranges::find(log, "The context of Sale could not be composed"), log.end());
}

TEST_F(LoadingSystemTest, AScenesDependentsAllWaitForTheSameStaticLoad)
{
    StartProject({ { "Core", R"("_isStatic": true)" }, { "Shop", R"("_dependencies": [ "names/Core" ])" },
        { "News", R"("_dependencies": [ "names/Core" ])" } });
    // Both are asked for before a frame has run, so Core isn't there yet for either.
    const auto shop = Loading->LoadSceneAdditive("Shop", SceneInitializationMode::Init, LoadingPriority::Low);
    const auto news = Loading->LoadSceneAdditive("News", SceneInitializationMode::Init, LoadingPriority::Low);
    Run(10);
    EXPECT_TRUE(shop.GetLoadProcess()->IsCompleted());
    EXPECT_TRUE(news.GetLoadProcess()->IsCompleted());
    EXPECT_FALSE(Loading->IsSceneActive("Shop")) << "initialised only";
    Loading->ActivateScene("Shop");
    EXPECT_TRUE(Loading->IsSceneActive("Shop"));
}

TEST_F(LoadingSystemTest, ReleasedScenesGoInTheNextFrameUnlessTheyMayStay)
{
    StartProject({ { "Plain", "" }, { "Useful", R"("_unloadOptimizationPolicy": "WhenIsNotCritical")" },
        { "Loved", R"("_unloadOptimizationPolicy": "Always")" } });
    {
        // Leaving the block destroys the handles, which releases the three scenes at the same
        // time.
        std::vector<ResourceHandle> handles;
        for (const char* scene : { "Plain", "Useful", "Loved" })
            handles.push_back(
                Loading->LoadSceneAdditive(scene, SceneInitializationMode::InitAndActivate, LoadingPriority::Low));
        Run(10);
    }
    // Switched off before another frame has run; the unloading comes later.
    EXPECT_FALSE(Loading->IsSceneActive("Useful"));
    Run(2);
    EXPECT_EQ(GetOpenScenes(), (Scenes { "Useful", "Loved" }));
    Memory->TriggerLowMemoryWarning();
    Memory->TriggerLowMemoryWarning();
    EXPECT_EQ(GetOpenScenes(), (Scenes { "Useful", "Loved" }));

    const auto again =
        Loading->LoadSceneAdditive("Useful", SceneInitializationMode::InitAndActivate, LoadingPriority::Low);
    Run(5);
    EXPECT_TRUE(Loading->IsSceneActive("Useful"));
    Memory->TriggerLowMemoryWarning();
    EXPECT_EQ(GetOpenScenes(), (Scenes { "Useful", "Loved" })) << "it is in use";
    Loading->SetLoadingOptimizationEnabled(false);
    // Loved has no handle left and goes once the optimization is off. Useful stays because it was
    // asked for again and that handle is still held.
    Memory->TriggerLowMemoryWarning();
    EXPECT_EQ(GetOpenScenes(), Scenes { "Useful" });
}

TEST_F(LoadingSystemTest, ALoadThatIsGivenUpLeavesNothingBehind)
{
    StartProject({ { "Shop", "" } });
    // Gives the load up at a different point each time; with 0 it is released before its first
    // frame. The next round asks for the same scene, so it also starts from what the last one
    // left.
    for (int frames = 0; frames < 4; ++frames) {
        auto handle =
            Loading->LoadSceneAdditive("Shop", SceneInitializationMode::InitAndActivate, LoadingPriority::Low);
        Run(frames);
        handle.Release();
        Run(5);
        EXPECT_FALSE(Loading->IsSceneLoaded("Shop")) << "given up after " << frames << " frames";
    }
}

TEST_F(LoadingSystemTest, ComingAndGoingAHundredTimesCostsNoMemory)
{
    StartProject({ { "Home", R"("_parts": [ "names/Garden" ])" }, { "Garden", "" }, { "Level", "" } });
    const auto visitBoth = [this] {
        for (const char* scene : { "Level", "Home" }) {
            Loading->LoadSceneSingle(scene, LoadingScreenType::None);
            Run(10);
        }
        Log.Take();
        return Engine::Object::CountAlive();
    };
    // The first round starts from the entry scene and may fill what is kept for later, so the
    // count to compare with comes from the second. Both end with Home open.
    visitBoth();
    const auto alive = visitBoth();
    for (int i = 0; i < 100; ++i)
        visitBoth();
    // With this round that makes 101 since the count, so one object left behind by each visit
    // would show as 202 more.
    EXPECT_EQ(visitBoth(), alive);
}

}
