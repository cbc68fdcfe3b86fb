#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneLoad.h"
#include "engine/OrderedMap.h"

#include <string>
#include <vector>

namespace Morvane::Core {

class LoadingSystem;

/// Holds scenes that were loaded beside others, each once however often it is asked for.
class SceneHandleContainer final : public Engine::Object, public IInjectable, public IDisposable {
public:
    /// What a scene is held for already counts: later calls give the same process.
    AsyncProcess LoadSceneAdditive(
        const std::string& scene, SceneInitializationMode initialization, LoadingPriority priority);
    void ReleaseScene(const std::string& scene);
    bool Contains(const std::string& scene) const { return _handles.Contains(scene); }
    std::vector<std::string> GetLoadedScenes() const;

    void InjectDependencies(DependencyContainer& container) override;
    void Dispose() override;

private:
    Engine::Ref<LoadingSystem> _loadingSystem;
    Engine::OrderedMap<std::string, ResourceHandle> _handles;
};

}
