#pragma once

#include "core/app/di/Context.h"
#include "engine/OrderedMap.h"

#include <string>

namespace Morvane::Core {

class SceneContext;

/// The context of what lives as long as the game. It is made from its template when somebody first asks for it, and
/// knows the contexts of all scenes.
class ProjectContext final : public Context {
public:
    /// Where the content keeps the template.
    static constexpr std::string_view Address =
        "Assets/Morvane.Game/Data/Runtime/0_App_0_Common/Prefabs/General/ProjectContext.prefab";

    static ProjectContext& GetInstance();
    /// Disposes and destroys everything that belongs to it; the next call of `GetInstance` makes a new one.
    static void DisposeContext();

    /// Scenes go by their paths.
    void RegisterSceneContext(const std::string& scene, SceneContext& context);
    void UnregisterSceneContext(const std::string& scene) { _sceneContexts.Remove(scene); }
    SceneContext& GetSceneContext(const std::string& scene) const;

private:
    void Prepare() override { _rootObjects = { GetObject() }; }
    DependencyContainer::Parents GetParentContainers() override { return {}; }

    static inline Engine::Ref<ProjectContext> _instance;

    Engine::OrderedMap<std::string, Engine::Ref<SceneContext>> _sceneContexts;
};

}
