#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/app/scenes/LoadingDependenciesData.h"
#include "core/app/scenes/SceneLoad.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Engine {
class Scene;
}

namespace Morvane::Core {

class Instantiator;
class LowMemoryNotificationSystem;
class ReleasedScenes;
class SceneHandleContainer;
class SceneLoader;
class SceneTreeActivator;

/// Every change of scenes goes through here. Scenes go by their paths: `_scene->GetScenePath()`.
class LoadingSystem final : public BaseBehaviour, public IInjectable, public IInitable {
public:
    LoadingSystem();
    ~LoadingSystem() override;
    static void Describe(Engine::TypeBuilder<LoadingSystem>& type);

    /// Replaces the scene loaded that way before, behind a loading screen. None while another such load is running.
    /// When it fails, the player is brought back to the first scene of all; when that one fails, the game ends.
    AsyncProcess LoadSceneSingle(const std::string& scene, LoadingScreenType screen);
    /// Beside the others, until the handle goes.
    ResourceHandle LoadSceneAdditive(
        const std::string& scene, SceneInitializationMode initialization, LoadingPriority priority);
    /// Ahead of need, where the scene's policy allows it. It never fails: whoever needs the scene hears what is wrong.
    AsyncProcess PreloadScene(
        const std::string& scene, LoadingPriority priority, SceneInitializationMode initialization);

    void ActivateScene(const std::string& scene);
    void DeactivateScene(const std::string& scene);
    bool IsSceneLoaded(const std::string& scene) const;
    bool IsSceneActive(const std::string& scene) const;
    Engine::Scene* GetScene(const std::string& scene) const;
    /// Whose contexts are the parents of the scene's.
    std::vector<std::string> GetSceneDependencies(const std::string& scene) const;

    /// Starts the game again from its first scene, in the next frame. Loads that are running end.
    void ReloadGame();

    /// None before the first.
    AsyncProcess GetSingleSceneLoadingProcess() const { return _singleLoad; }

    /// Whether scenes are preloaded and kept at all. For developers.
    bool IsLoadingOptimizationEnabled() const;
    void SetLoadingOptimizationEnabled(bool isEnabled);

    /// The load begins when nobody holds it any more.
    Engine::Event<const SceneLoad::Request&, Hold&> LoadingStarting;
    /// A single load is about to remove the previous scene.
    Engine::Event<> SingleLoadPreparing;
    Engine::Event<const std::string&> SceneDeactivating;
    Engine::Event<const std::string&> SceneUnloading;
    /// `SceneLoaded` follows when nobody holds it any more.
    Engine::Event<const std::string&, Hold&> LoadingCompleting;
    /// Instead of the two.
    Engine::Event<const std::string&> LoadingFailed;
    Engine::Event<const std::string&> SceneLoaded;
    /// Only by `ActivateScene`.
    Engine::Event<const std::string& /*sceneName*/, bool /*isPreloaded*/> SceneActivated;

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

private:
    void OnApplicationQuitting() override { DisposeAllScenes(); }
    void DisposeAllScenes();

    // One load from start to end
    ResourceHandle Begin(const std::shared_ptr<SceneLoad>& load);
    Engine::Routine Run(std::shared_ptr<SceneLoad> load);
    Engine::Routine RunSteps(std::shared_ptr<SceneLoad> load);
    Engine::Routine ReplaceSingleScene(std::shared_ptr<SceneLoad> load);
    Engine::Routine LoadStaticDependencies(std::shared_ptr<SceneLoad> load);
    void SetLoadedSceneActive(const std::string& scene);
    void Finish(const SceneLoad& load);
    void Fail(SceneLoad& load, const std::exception_ptr& error);
    AsyncProcess LoadStaticScene(const std::string& scene);

    // Scenes that nobody holds any more
    void OnSceneReleased(const std::string& scene);
    void OnLowMemoryWarning();
    Engine::Routine UnloadInNextFrame();

    Engine::AssetRef<LoadingDependenciesData> _dependenciesData;

    Engine::Ref<LoadingPrioritySystem> _loadingPrioritySystem;
    Engine::Ref<LowMemoryNotificationSystem> _lowMemoryNotificationSystem;
    Engine::Ref<Instantiator> _instantiator;

    std::unique_ptr<SceneLoader> _sceneLoader;
    std::unique_ptr<SceneTreeActivator> _activator;
    std::shared_ptr<SceneHandleContainer> _preloadedScenes;
    std::unique_ptr<ReleasedScenes> _releasedScenes;
    std::shared_ptr<SceneLoad> _singleLoad;
    ResourceHandle _singleScene;
    std::string _entryScene; ///< with which the game has started
    std::string _homeScene; ///< the first that was loaded as a single one
    Engine::OrderedMap<std::string, ResourceHandle> _staticScenes;
    Engine::Ref<Engine::Scene> _loaderScene; ///< takes new objects while there is no other
    Engine::RoutineHandle _unloading;
    bool _isSingleLoadPreparing = false;
};

}
