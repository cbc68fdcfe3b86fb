/*
 * Keeps input locked through a single token, taken on one event of the presenter and released on
 * the other, so the lock lasts as long as the screen.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"

namespace Morvane::Core {

class InputLockSystem;
class LoadingPresenter;

/// Nothing can be touched while a loading screen is up.
class LoadingScreenInputLocker final : public BaseBehaviour, public IInjectable, public IInitable, public IDisposable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void OnLoadingScreenShowing();
    void OnLoadingScreenHidden() { _inputLock.Release(); }

    Engine::Ref<InputLockSystem> _inputLockSystem;
    Engine::Ref<LoadingPresenter> _loadingPresenter;
    // Holds nothing between screens; disposing the object releases it as well.
    Token _inputLock;
};

}
