#pragma once

#include "core/app/async/BaseAsyncProcess.h"
#include "core/app/scenes/SceneRoot.h"

#include <string>
#include <vector>

namespace Morvane::Core {

class SceneLoader;

/// Brings loaded scenes up and down by their roots: first the contexts, then the content.
class SceneTreeActivator final : public Engine::Object {
public:
    explicit SceneTreeActivator(const SceneLoader& sceneLoader)
        : _sceneLoader(sceneLoader)
    {
    }

    /// Tells all scenes before the first context wakes, since contexts look for each other. Throws when one of them
    /// can't be composed.
    void InitScenes(const std::vector<std::string>& scenes);
    /// What the content has to finish before it is shown.
    AsyncProcess PreloadScenes(const std::vector<std::string>& scenes);
    void ActivateScenes(const std::vector<std::string>& scenes);
    /// The last scene first; the contexts stay.
    void DeactivateScenes(const std::vector<std::string>& scenes);
    void DisposeScene(const std::string& scene);
    bool IsSceneActive(const std::string& scene) const;

    Engine::Event<const std::string&> SceneDeactivating;

private:
    /// Empty for a scene that is not loaded or has no such root.
    Engine::Ref<SceneRoot> FindRoot(const std::string& scene, SceneRootType type) const;
    void DeactivateMainRoot(const std::string& scene);

    const SceneLoader& _sceneLoader;
};

}
