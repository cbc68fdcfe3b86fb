#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/scenes/SceneReference.h"
#include "core/app/scenes/SceneRoot.h"

namespace Morvane::Core {

/// Starts something on its first frame, unless another one has done so since the game has started. For scenes that are
/// opened directly instead of by the entry scene.
class BaseSceneLoadingInitiator : public BaseBehaviour {
public:
    /// The next one starts again.
    static void Reset() { _isEnabled = true; }

private:
    void OnStart() override;
    virtual void StartLoading() = 0;

    static inline bool _isEnabled = true;
};

class SingleSceneLoadingInitiator final : public BaseSceneLoadingInitiator {
public:
    static void Describe(Engine::TypeBuilder<SingleSceneLoadingInitiator>& type);

private:
    void StartLoading() override;

    SceneReferenceRef _sceneToLoad;
};

/// Switches a root of its own scene on, without the loading system.
class SceneRootActivationInitiator final : public BaseSceneLoadingInitiator {
public:
    static void Describe(Engine::TypeBuilder<SceneRootActivationInitiator>& type);

private:
    void StartLoading() override { _sceneRoot->Activate(); }

    Engine::Ref<SceneRoot> _sceneRoot;
};

}
