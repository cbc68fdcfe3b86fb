/*
 * Holds the loading screen from Init until the object is enabled, and raises the unlock event once
 * the screen has hidden. ProgressionManager waits for such an event before it loads the next
 * chapter.
 */
#include "game/progression/chapters/ProgressionUnlockLoadingRaiser.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/screens/LoadingPresenter.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionUnlockLoadingRaiser);

void ProgressionUnlockLoadingRaiser::Describe(Engine::TypeBuilder<ProgressionUnlockLoadingRaiser>& type)
{
    type.Field("_unlockLoadingEventAsset", &ProgressionUnlockLoadingRaiser::_unlockLoadingEventAsset);
}

void ProgressionUnlockLoadingRaiser::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager, _loadingScreenLockHelper, _loadingPresenter);
}

void ProgressionUnlockLoadingRaiser::Init()
{
    _loadingScreenLock = _loadingScreenLockHelper->Lock();
    _loadingPresenter->ScreenHidden.Add(this, &ProgressionUnlockLoadingRaiser::OnScreenHidden);
}

void ProgressionUnlockLoadingRaiser::OnEnabled()
{
    // Dispose comes through here as well, so the lock may already be gone.
    if (_loadingScreenLock)
        _loadingScreenLock.Release();
}

// Gives the lock back if the object was never enabled; otherwise the screen would stay held.
void ProgressionUnlockLoadingRaiser::Dispose() { OnEnabled(); }

void ProgressionUnlockLoadingRaiser::OnScreenHidden()
{
    _dataVariablesManager->GetEventShared(_unlockLoadingEventAsset)->Raise();
}

}
