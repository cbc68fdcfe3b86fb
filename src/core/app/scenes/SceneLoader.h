#pragma once

#include "core/app/general/Token.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class Scene;
}

namespace Morvane::Core {

/// Opens each scene once, however many ask for it, and counts them. It closes only what it is told to.
class SceneLoader final : public Engine::Object {
public:
    /// Scenes that are open already count as released.
    SceneLoader();

    /// What a scene that is not open yet consists of: templates that can be loaded ahead, one by one.
    std::vector<std::string> GetTemplates(const std::string& scene) const;
    /// Holds the scene, and opens it if necessary. Throws when it can't be opened.
    Token LoadScene(const std::string& scene);
    void UnloadScene(const std::string& scene);

    /// None for a scene that is not loaded.
    Engine::Scene* GetScene(const std::string& scene) const;
    bool IsSceneLoaded(const std::string& scene) const { return _holders.Contains(scene); }
    std::vector<std::string> GetLoadedScenes() const;
    /// Loaded, and nobody holds it any more.
    bool IsReleased(const std::string& scene) const;
    std::vector<std::string> GetReleasedScenes() const;

    /// The last who held the scene has let go.
    Engine::Event<const std::string&> SceneReleased;
    Engine::Event<const std::string&> SceneUnloading;

private:
    Engine::OrderedMap<std::string, int> _holders;
};

}
