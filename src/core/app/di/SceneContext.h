#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/Context.h"
#include "core/app/di/IDisposable.h"
#include "core/app/scenes/ISceneInitingHandler.h"

namespace Morvane::Core {

/// The context of a scene. Its parents are the contexts of the scenes it depends on, else the project's.
class SceneContext final : public Context, public ISceneInitingHandler, public IDisposable {
public:
    /// For objects of a scene without a context of its own.
    void AddRootObject(Engine::SceneObject& root);

private:
    void OnSceneIniting() override;
    void Dispose() override;
    void Prepare() override;
    DependencyContainer::Parents GetParentContainers() override;

    std::vector<Engine::Ref<Engine::SceneObject>> _addedRoots;
};

/// Gives the objects of a scene without a context to the contexts of the scenes it depends on.
class SceneContextAgent final : public BaseBehaviour, public ISceneInitingHandler {
private:
    void OnSceneIniting() override;
};

/// The context of the scene with which the game starts. Nothing switches it on; it wakes with its scene.
class EntryPointContext final : public Context {
private:
    void Prepare() override;
    DependencyContainer::Parents GetParentContainers() override;
};

/// A context for one spawned object, below that of its scene. The lifetime handler beside it is one for a `Prefab`.
class PrefabContext final : public Context {
private:
    void Prepare() override { _rootObjects = { GetObject() }; }
    DependencyContainer::Parents GetParentContainers() override;
};

}
