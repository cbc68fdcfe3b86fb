/*
 * Locks input targets when the presenter shows a screen and lets them go when it is hidden. Init
 * also catches up with a screen that is already there, whose ScreenShowing was raised before
 * anyone listened.
 */
#include "core/app/screens/LoadingScreenInputLocker.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/screens/LoadingPresenter.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingScreenInputLocker);

void LoadingScreenInputLocker::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_inputLockSystem, _loadingPresenter);
}

void LoadingScreenInputLocker::Init()
{
    _loadingPresenter->ScreenShowing.Add(this, &LoadingScreenInputLocker::OnLoadingScreenShowing);
    _loadingPresenter->ScreenHidden.Add(this, &LoadingScreenInputLocker::OnLoadingScreenHidden);
    if (_loadingPresenter->IsScreenUp()) // the first screen is older than this object
        OnLoadingScreenShowing();
}

// The screen may still be up here, and ScreenHidden may come too late for this object.
void LoadingScreenInputLocker::Dispose() { _inputLock.Release(); }

void LoadingScreenInputLocker::OnLoadingScreenShowing() { _inputLock = _inputLockSystem->LockTargets(); }

}
