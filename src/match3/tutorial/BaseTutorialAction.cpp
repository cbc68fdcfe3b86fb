#include "match3/tutorial/BaseTutorialAction.h"

#include "core/app/di/DependencyContainer.h"

namespace Morvane::Match3 {

void BaseTutorialAction::InjectDependencies(Core::DependencyContainer& container)
{
    _inputLockSystem = container.Resolve<Core::InputLockSystem>();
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
    if (IsEntered())
        OnExit();
}

}
