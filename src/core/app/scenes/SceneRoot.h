#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class Scene;
}

namespace Morvane::Core {

enum class SceneRootType {
    Main = 0, ///< what can be seen and runs
    Context = 1 ///< the scene's context
};

/// Marks an object under which a scene keeps its context or its content. It switches that off when it wakes, so that a
/// loaded scene does nothing until the loading brings up first its context and then its content.
class SceneRoot final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SceneRoot>& type);

    /// The first root of that type in the scene; none without one.
    static Engine::Ref<SceneRoot> Find(const Engine::Scene& scene, SceneRootType type);

    SceneRootType GetRootType() const { return _rootType; }
    bool IsActivated() const;
    void Activate();
    void Deactivate();

private:
    void OnWake() override;

    SceneRootType _rootType = SceneRootType::Main;
};

}
