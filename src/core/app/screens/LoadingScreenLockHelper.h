#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/screens/LoadingPresenter.h"

namespace Morvane::Core {

/// Lets the code of a scene keep the loading screen up until the scene is ready to be seen.
class LoadingScreenLockHelper final : public BaseBehaviour, public IInjectable {
public:
    /// Empty when no screen is up. May go before the load has ended; the screen waits for both.
    Hold Lock() const { return _loadingPresenter->LockHiding(); }

private:
    void InjectDependencies(DependencyContainer& container) override;

    Engine::Ref<LoadingPresenter> _loadingPresenter;
};

}
