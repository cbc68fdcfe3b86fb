/*
 * Runs scene loads from request to finish and takes down scenes that nobody holds. A request goes
 * through Begin, where listeners may delay it, then Run and RunSteps, and ends in Finish or Fail.
 * The handle given to the caller keeps the load wanted; once it goes, the next check throws and
 * the load fails. Released scenes come back through OnSceneReleased, which disposes them and
 * unloads a frame later those that may not stay; a single load removes them itself. Init must run
 * before loads are requested, because it creates the helpers.
 */
#include "core/app/scenes/LoadingSystem.h"

#include "core/app/async/CompletedAsyncProcess.h"
#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/async/RoutineAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/di/ProjectContext.h"
#include "core/app/general/Guarded.h"
#include "core/app/scenes/ReleasedScenes.h"
#include "core/app/scenes/SceneHandleContainer.h"
#include "core/app/scenes/SceneLoader.h"
#include "core/app/scenes/SceneTreeActivator.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "core/app/start/SceneLoadingInitiator.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/animation/Tween.h"
#include "engine/content/AssetStore.h"
#include "engine/content/FieldValue.h"
#include "engine/content/Packs.h"
#include "engine/platform/QuitProgram.h"

#include <functional>
#include <ranges>
#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(LoadingSystem);

namespace {

    std::string GetFileName(const std::string& scene) { return scene.substr(scene.rfind('/') + 1); }

    void Note(const SceneLoad& load, const std::string& moment)
    {
        Engine::Log::Information("[LoadingSystem] " + GetFileName(load.Wanted.Scene) + ": " + moment);
    }

    void CheckWanted(const SceneLoad& load)
    {
        if (load.IsGivenUp())
            throw Engine::InvalidOperationError("The scene is not wanted any more");
    }

    // A process that is already done costs no frame. Its error goes on to the waiting load, and
    // the load is checked again because it may have been given up in the meantime.
    Engine::Routine WaitFor(std::shared_ptr<SceneLoad> load, AsyncProcess work)
    {
        if (work->IsWaiting())
            co_await Engine::Finished(work);
        if (work->GetError())
            std::rethrow_exception(work->GetError());
        CheckWanted(*load);
    }

    /// For some milliseconds in each frame, so that the loading screen goes on moving.
    Engine::Routine LoadTemplates(
        std::shared_ptr<SceneLoad> load, size_t sceneCount, std::vector<std::string> templates)
    {
        constexpr double LongestWork = 0.004;
        // With a fixed step the work is never split, so the number of frames doesn't depend on how
        // fast the machine is.
        const bool isInRealTime = !Engine::Clock::GetFixedStep();
        double began = Engine::Clock::GetRealTime();
        float loaded = 0;
        for (const auto& name : templates) {
            if (isInRealTime && Engine::Clock::GetRealTime() - began > LongestWork) {
                co_await Engine::NextFrame();
                CheckWanted(*load);
                began = Engine::Clock::GetRealTime();
            }
            Engine::AssetStore::Current().Load(name);
            // With 1 of 4 scenes loaded and 1 of 2 templates done, this gives (1 + 0.5) / 4 =
            // 0.375. An empty list never gets here, so nothing is divided by zero.
            load->SetStepProgress(
                (float(load->Scenes.size()) + ++loaded / float(templates.size())) / float(sceneCount));
        }
    }

    /// Starts the game again between two frames, when none of its objects is at work and nothing arrives for them.
    class GameReload final : public Engine::FrameSystem {
    public:
        /// Disposes everything and gives the first scene; none when nobody wants that.
        std::function<std::string()> EndGame;

    private:
        void OnArrivals() override
        {
            const auto endGame = std::exchange(EndGame, nullptr);
            if (!endGame)
                return;
            // Runs while the scenes are still open, since it disposes what belongs to them; the
            // path comes back as a copy because its owner may go with them.
            const std::string entryScene = endGame();
            auto& world = Engine::World::Current();
            for (auto* scene : world.GetScenes())
                world.CloseScene(*scene);
            BaseSceneLoadingInitiator::Reset();
            ProjectContext::DisposeContext();
            Engine::Packs::UseInstalled();
            Engine::AssetStore::Current().StartAgain();
            Engine::AssetStore::Current().OpenScene(entryScene);
        }
    };

}

LoadingSystem::LoadingSystem() = default;
LoadingSystem::~LoadingSystem() = default;

void LoadingSystem::Describe(Engine::TypeBuilder<LoadingSystem>& type)
{
    type.Field("_dependenciesData", &LoadingSystem::_dependenciesData)
        .ApplicationOrder(Engine::ApplicationOrder::Loading);
}

void LoadingSystem::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_loadingPrioritySystem, _lowMemoryNotificationSystem, _instantiator);
}

void LoadingSystem::Init()
{
    _entryScene = Engine::World::Current().GetActiveScene().GetPath();
    // Order matters: the activator is given the loader, and ReleasedScenes keeps references to the
    // others, so it is created last. As the last declared of the four, it is also destroyed first.
    _sceneLoader = std::make_unique<SceneLoader>();
    _activator = std::make_unique<SceneTreeActivator>(*_sceneLoader);
    _preloadedScenes = _instantiator->InstantiateObject<SceneHandleContainer>();
    _releasedScenes = std::make_unique<ReleasedScenes>(
        *_dependenciesData, *_lowMemoryNotificationSystem, *_sceneLoader, *_activator, *_preloadedScenes);

    _sceneLoader->SceneReleased.Add(this, &LoadingSystem::OnSceneReleased);
    _sceneLoader->SceneUnloading.Add(
        Engine::Handler<const std::string&>(*this, [this](const std::string& scene) { SceneUnloading.Raise(scene); }));
    _activator->SceneDeactivating.Add(Engine::Handler<const std::string&>(
        *this, [this](const std::string& scene) { SceneDeactivating.Raise(scene); }));
    _lowMemoryNotificationSystem->AddLowMemoryWarningHandler(
        { this, &LoadingSystem::OnLowMemoryWarning }, LowMemoryNotificationSystem::NotificationOrder::LoadingSystem);
}

AsyncProcess LoadingSystem::LoadSceneSingle(const std::string& scene, LoadingScreenType screen)
{
    if (_singleLoad && _singleLoad->IsWaiting()) {
        Engine::Log::Error(
            "Trying to load scene single, while previous scene is still loading New scene name: " + GetFileName(scene),
            this);
        return nullptr;
    }
    if (_homeScene.empty())
        _homeScene = scene;
    // Whether the scene was preloaded is noted now, so that Finish knows to release the
    // container's handle once this load holds the scene itself.
    const auto load = std::make_shared<SceneLoad>(SceneLoad::Request { scene, SceneLoadMode::Single,
        SceneInitializationMode::InitAndActivate, screen, LoadingPriority::High, _preloadedScenes->Contains(scene) });
    load->PreviousScenes = std::move(_singleScene);
    _singleLoad = load; // before anybody hears of the load and asks for another
    _singleScene = Begin(load);
    return load;
}

ResourceHandle LoadingSystem::LoadSceneAdditive(
    const std::string& scene, SceneInitializationMode initialization, LoadingPriority priority)
{
    return Begin(std::make_shared<SceneLoad>(SceneLoad::Request { scene, SceneLoadMode::Additive, initialization,
        LoadingScreenType::None, priority, _preloadedScenes->Contains(scene) }));
}

AsyncProcess LoadingSystem::PreloadScene(
    const std::string& scene, LoadingPriority priority, SceneInitializationMode initialization)
{
    if (IsSceneLoaded(scene) || !_releasedScenes->MayBePreloaded(scene))
        return CompletedAsyncProcess::GetInstance();
    const auto load = _preloadedScenes->LoadSceneAdditive(scene, initialization, priority);
    // Waits only for the end and doesn't look at the error, so the returned process completes even
    // when the load has failed.
    return RoutineAsyncProcess::Start(*this, [load]() -> Engine::Routine { co_await Engine::Finished(load); });
}

AsyncProcess LoadingSystem::LoadStaticScene(const std::string& scene)
{
    const auto* handle = _staticScenes.Find(scene);
    // A static scene that is loaded or still loading is shared; only a failed one is requested
    // again. The map keeps the handle, so the scene stays held after the load that needed it ends.
    if (!handle || handle->GetLoadProcess()->GetError())
        _staticScenes.Set(
            scene, LoadSceneAdditive(scene, SceneInitializationMode::InitAndActivate, LoadingPriority::High));
    return _staticScenes.Find(scene)->GetLoadProcess();
}

ResourceHandle LoadingSystem::Begin(const std::shared_ptr<SceneLoad>& load)
{
    // A raw pointer, since the load keeps this handler: a shared one would make the load own
    // itself and never be freed.
    load->DoWhenCompleted({ *this, [this, load = load.get()] { Finish(*load); } });
    // Runs when the last hold on it goes. Listeners of LoadingStarting may take holds; with none,
    // the Release below starts the routine.
    auto start = Defer([system = Engine::Ref(this), load] {
        if (system && system->IsActiveAndEnabled())
            system->Start(system->Run(load));
    });
    Note(*load, "starting");
    LoadingStarting.Raise(load->Wanted, start);
    start.Release();
    return { load, Token([load] { load->GiveUp(); }) };
}

Engine::Routine LoadingSystem::Run(std::shared_ptr<SceneLoad> load)
{
    std::exception_ptr error;
    try {
        // The error is carried out of the steps, so that the locals of RunSteps, such as the
        // priority token, are gone before listeners hear of success or failure.
        co_await RunSteps(load);
    } catch (...) {
        error = std::current_exception();
    }
    if (error) {
        Fail(*load, error);
    } else {
        Note(*load, "priority released");
        load->Complete();
    }
}

Engine::Routine LoadingSystem::RunSteps(std::shared_ptr<SceneLoad> load)
{
    using Step = SceneLoad::Step;
    const auto& scene = load->Wanted.Scene;
    const auto scenes = _dependenciesData->CollectParts(scene); // fails before anything goes
    // Held in a local, so the priority lasts until the routine ends, whether by an early co_return
    // or by an exception.
    const auto priority = _loadingPrioritySystem->PushPriority(load->Wanted.Priority);
    Note(*load, "priority " + Engine::GetEnumName(load->Wanted.Priority));

    if (load->Wanted.Mode == SceneLoadMode::Single)
        co_await ReplaceSingleScene(load);
    co_await LoadStaticDependencies(load);

    load->BeginStep(Step::LoadScenes);
    for (const auto& each : scenes) {
        co_await Engine::NextFrame(); // one scene in each, so that the loading screen goes on moving
        CheckWanted(*load);
        co_await LoadTemplates(load, scenes.size(), _sceneLoader->GetTemplates(each));
        load->Scenes.push_back(_sceneLoader->LoadScene(each));
        load->SetStepProgress(float(load->Scenes.size()) / float(scenes.size()));
    }
    if (load->Wanted.Mode == SceneLoadMode::Single)
        SetLoadedSceneActive(scene);
    Note(*load, "scenes loaded");
    // None stops with bare scenes, Init stops with content loaded but not active, and
    // InitAndActivate goes through to the end.
    if (load->Wanted.Initialization == SceneInitializationMode::None)
        co_return;

    load->BeginStep(Step::Initialize);
    _activator->InitScenes(scenes);
    Note(*load, "contexts initialised");
    const auto preload = _activator->PreloadScenes(scenes);
    load->BeginStep(Step::Preload, preload);
    co_await WaitFor(load, preload);
    Note(*load, "content loaded");
    if (load->Wanted.Initialization == SceneInitializationMode::Init)
        co_return;

    load->BeginStep(Step::Activate);
    _activator->ActivateScenes(scenes);
    Note(*load, "content activated");
}

/// The previous scene goes before the new one is loaded, so that memory never has to hold both.
Engine::Routine LoadingSystem::ReplaceSingleScene(std::shared_ptr<SceneLoad> load)
{
    auto& world = Engine::World::Current();
    {
        // While this is set, OnSceneReleased neither disposes nor unloads, because SwitchOff below
        // handles those scenes together with any released earlier. The token clears it even when
        // an exception leaves the block.
        _isSingleLoadPreparing = true;
        const Token preparing([this] { _isSingleLoadPreparing = false; });
        Note(*load, "preparing");
        SingleLoadPreparing.Raise();
        load->PreviousScenes.Release();
        Note(*load, "previous scene released");
        _releasedScenes->SwitchOff(_sceneLoader->GetReleasedScenes());
        Note(*load, "released scenes switched off");
    }
    // The previous scene goes before the new one exists, so an empty scene is active in between
    // and takes new objects.
    if (!_loaderScene)
        _loaderScene = world.CreateScene("__Loading__");
    world.SetActiveScene(*_loaderScene);
    Note(*load, "loader scene active");

    co_await Engine::NextFrame(); // whoever asked for the load may be part of what goes now
    _releasedScenes->Unload();
    Engine::Tweens::CancelAll(); // those of scenes that stay would go on
    Note(*load, "released scenes unloaded");
}

Engine::Routine LoadingSystem::LoadStaticDependencies(std::shared_ptr<SceneLoad> load)
{
    // Dependencies that aren't static are passed over here. Each static one is waited for in turn;
    // it goes through Begin as a load of its own, so its own static dependencies come first.
    for (const auto& dependency : _dependenciesData->CollectDependencies(load->Wanted.Scene)) {
        const auto* entry = _dependenciesData->Find(dependency);
        if (!entry || !entry->IsStatic)
            continue;
        const auto process = LoadStaticScene(dependency);
        load->BeginStep(SceneLoad::Step::LoadDependencies, process);
        co_await WaitFor(load, process);
    }
    Note(*load, "static dependencies loaded");
}

void LoadingSystem::SetLoadedSceneActive(const std::string& scene)
{
    auto& world = Engine::World::Current();
    // Made active before the loader scene is closed, so there is no moment without an active
    // scene.
    world.SetActiveScene(*_sceneLoader->GetScene(scene));
    if (_loaderScene)
        world.CloseScene(*_loaderScene);
}

void LoadingSystem::Finish(const SceneLoad& load)
{
    const auto& scene = load.Wanted.Scene;
    // The load has its own handles by now, so letting the preload go doesn't release the scene.
    if (load.Wanted.IsPreloaded)
        _preloadedScenes->ReleaseScene(scene);
    auto end = Defer(Engine::Handler<>(*this, [this, scene] {
        Engine::Log::Information("[LoadingSystem] " + GetFileName(scene) + ": loaded");
        SceneLoaded.Raise(scene);
    }));
    Note(load, "completing");
    LoadingCompleting.Raise(scene, end);
    end.Release();
}

void LoadingSystem::Fail(SceneLoad& load, const std::exception_ptr& error)
{
    const auto scene = load.Wanted.Scene;
    // Handles go first, so that whoever hears of the failure finds them already let go.
    load.Scenes.clear();
    load.PreviousScenes.Release();
    load.Fail(error);
    if (!load.IsGivenUp()) {
        Engine::Log::Error("[LoadingSystem] Loading " + GetFileName(scene) + " has failed:", this);
        Guarded(this, [&] { std::rethrow_exception(error); });
    }
    // A listener may have started another single load by now; then that one is left to run. The
    // comparison with the home scene prevents endless retries: a failed level leads home, but a
    // failed home scene quits.
    if (load.Wanted.Mode == SceneLoadMode::Single && !_singleLoad->IsWaiting()) {
        if (scene == _homeScene) {
            Engine::QuitReason = "The scene " + scene + " can't be opened. The log says why.";
            Engine::QuitProgram();
        } else
            LoadSceneSingle(_homeScene, load.Wanted.Screen); // before the screen hears of it and goes
    }
    LoadingFailed.Raise(scene);
}

void LoadingSystem::OnSceneReleased(const std::string& scene)
{
    // Comes before the check below, so that preloaded scenes are dropped during a single load too.
    _releasedScenes->DropPreloadedOf(scene);
    if (_isSingleLoadPreparing)
        return; // that load removes what has been released
    // Parts go in reverse of the order in which they are loaded, and a part that something else
    // still holds is kept.
    for (const auto& each : std::views::reverse(_dependenciesData->CollectParts(scene)))
        if (_sceneLoader->IsReleased(each))
            _activator->DisposeScene(each);
    if (!_unloading.IsRunning())
        _unloading = Start(UnloadInNextFrame());
}

Engine::Routine LoadingSystem::UnloadInNextFrame()
{
    co_await Engine::NextFrame();
    _releasedScenes->DropPreloadedThatMayNotStay();
    _releasedScenes->Unload();
}

void LoadingSystem::OnLowMemoryWarning()
{
    // No frame is waited for here. At critical severity the WhenIsNotCritical policy no longer
    // allows scenes, so both calls can drop more than before; assets come last, when those scenes
    // no longer use them.
    _releasedScenes->DropPreloadedThatMayNotStay();
    _releasedScenes->Unload();
    Engine::AssetStore::Current().UnloadUnused();
}

// Only disposes the scenes, dependent ones first, and doesn't close them; on a reload GameReload
// does that afterwards.
void LoadingSystem::DisposeAllScenes()
{
    for (const auto& scene : _dependenciesData->SortDependentFirst(_sceneLoader->GetLoadedScenes()))
        _activator->DisposeScene(scene);
    GroupAsyncProcess::GiveUpAll();
}

void LoadingSystem::ReloadGame()
{
    Engine::Log::Information("[LoadingSystem] Reloading game.");
    // Only stored here and run later by GameReload, so the caller isn't disposed in the middle of
    // its own call. Asking twice before then replaces the action and still restarts once.
    Engine::World::Current().GetSystem<GameReload>().EndGame = [system = Engine::Ref(this)] {
        // Routines stop first, so that no load goes on with scenes that have just been disposed.
        system->StopAllRoutines();
        system->DisposeAllScenes();
        return system->_entryScene;
    };
}

void LoadingSystem::ActivateScene(const std::string& scene)
{
    _activator->ActivateScenes(_dependenciesData->CollectParts(scene));
    // Listeners get the file name, not the path, and whether the container still holds the scene
    // as preloaded.
    SceneActivated.Raise(GetFileName(scene), _preloadedScenes->Contains(scene));
}

void LoadingSystem::DeactivateScene(const std::string& scene)
{
    _activator->DeactivateScenes(_dependenciesData->CollectParts(scene));
}

bool LoadingSystem::IsSceneLoaded(const std::string& scene) const { return _sceneLoader->IsSceneLoaded(scene); }

bool LoadingSystem::IsSceneActive(const std::string& scene) const { return _activator->IsSceneActive(scene); }

Engine::Scene* LoadingSystem::GetScene(const std::string& scene) const { return _sceneLoader->GetScene(scene); }

bool LoadingSystem::IsLoadingOptimizationEnabled() const { return _releasedScenes->IsOptimizationEnabled; }

void LoadingSystem::SetLoadingOptimizationEnabled(bool isEnabled)
{
    _releasedScenes->IsOptimizationEnabled = isEnabled;
}

std::vector<std::string> LoadingSystem::GetSceneDependencies(const std::string& scene) const
{
    std::vector<std::string> dependencies;
    if (const auto* entry = _dependenciesData->Find(scene))
        for (const auto& dependency : entry->Dependencies)
            dependencies.push_back(dependency->GetScenePath());
    return dependencies;
}

}
