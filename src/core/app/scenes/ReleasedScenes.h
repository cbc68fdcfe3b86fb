#pragma once

#include "core/app/scenes/LoadingDependenciesData.h"
#include "core/app/scenes/SceneLoad.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {

class LowMemoryNotificationSystem;
class SceneHandleContainer;
class SceneLoader;
class SceneTreeActivator;

/// What becomes of scenes that nobody holds: some may stay for their next use, as long as there is memory enough.
class ReleasedScenes final : public Engine::Object {
public:
    ReleasedScenes(const LoadingDependenciesData& dependencies, const LowMemoryNotificationSystem& memory,
        SceneLoader& loader, SceneTreeActivator& activator, SceneHandleContainer& preloadedScenes)
        : _dependencies(dependencies)
        , _memory(memory)
        , _loader(loader)
        , _activator(activator)
        , _preloadedScenes(preloadedScenes)
    {
    }

    bool IsOptimizationEnabled = true;

    bool MayBePreloaded(const std::string& scene) const;
    /// Scenes loaded ahead for this one are of no use any more.
    void DropPreloadedOf(const std::string& scene);
    void DropPreloadedThatMayNotStay();

    /// Those that may keep their context only lose their content.
    void SwitchOff(const std::vector<std::string>& scenes);
    /// Everything that may not stay, and what goes with that.
    void Unload();

private:
    bool IsAllowed(SceneOptimizationPolicy policy) const;
    bool MayStay(const std::string& scene) const;
    std::vector<std::string> CollectToUnload() const;

    const LoadingDependenciesData& _dependencies;
    const LowMemoryNotificationSystem& _memory;
    SceneLoader& _loader;
    SceneTreeActivator& _activator;
    SceneHandleContainer& _preloadedScenes;
};

}
