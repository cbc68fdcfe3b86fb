/*
 * Declares the loader scene's side of a chapter change. Its life is a short sequence: dependencies
 * are resolved, Init takes a lock on the loading screen, OnEnabled gives it back, and the hidden
 * screen leads to the event.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/variables/DataVariableAssets.h"

namespace Morvane::Core {
class DataVariablesManager;
class LoadingPresenter;
class LoadingScreenLockHelper;
}

namespace Morvane::Game {

/// In the scene between two chapters: tells when the player sees it, so that the next chapter can be loaded.
class ProgressionUnlockLoadingRaiser final : public Core::BaseBehaviour,
                                             public Core::IInjectable,
                                             public Core::IInitable,
                                             public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ProgressionUnlockLoadingRaiser>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void Dispose() override;
    void OnScreenHidden();

    // Must be the asset that ProgressionManager waits for in OpenLoaderScene.
    Engine::AssetRef<Core::DataVariableAssetEvent> _unlockLoadingEventAsset;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::LoadingScreenLockHelper> _loadingScreenLockHelper;
    Engine::Ref<Core::LoadingPresenter> _loadingPresenter;
    // Empty before Init and after the release, which is how OnEnabled knows whether there is
    // something to give back.
    Core::Hold _loadingScreenLock;
};

}
