#pragma once

#include "core/app/general/ResourceHandle.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Engine {
class Scene;
}

namespace Morvane::Core {

/// Loads each scene once, however many ask for it, and counts them. It unloads only what it is told to.
class SceneLoader final : public Engine::Object {
public:
    /// Scenes that are open already count as released.
    SceneLoader();

    /// Until scene files can be read.
    static inline std::function<AsyncProcess(const std::string&)> Source;

    ResourceHandle LoadScene(const std::string& scene);
    void UnloadScene(const std::string& scene);

    bool IsSceneLoaded(const std::string& scene) const { return GetScene(scene); }
    /// None before the scene has been loaded to the end.
    Engine::Scene* GetScene(const std::string& scene) const;
    std::vector<std::string> GetLoadedScenes() const;
    /// Loaded, and nobody holds them any more.
    std::vector<std::string> GetReleasedScenes() const;
    bool IsReleased(const std::string& scene) const;

    /// The last who held the scene has let go. When that was before it had loaded, then once it has.
    Engine::Event<const std::string&> SceneReleased;
    Engine::Event<const std::string&> SceneUnloading;

private:
    struct LoadedScene {
        AsyncProcess LoadingProcess;
        int Holders = 0;
    };

    void OnHolderGone(const std::string& scene, LoadedScene& loaded);
    void OnLoadEnded(const std::string& scene);

    Engine::OrderedMap<std::string, std::shared_ptr<LoadedScene>> _scenes;
};

}
