/*
 * Locks input around a tutorial step: entering takes the lock before the step's own code runs, and
 * leaving releases it before the step cleans up.
 */
#include "match3/tutorial/BaseTutorialAction.h"

#include "core/app/di/DependencyContainer.h"

namespace Morvane::Match3 {

void BaseTutorialAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_inputLockSystem);
}

void BaseTutorialAction::OnEnter()
{
    _inputLock = LockInput(GetInputTargets());
    OnEnterInternal();
}

void BaseTutorialAction::OnExit()
{
    _inputLock.Release();
    OnExitInternal();
}

void BaseTutorialAction::Dispose()
{
    // A step that has already been left is not exited a second time.
    if (IsEntered())
        OnExit();
}

}
