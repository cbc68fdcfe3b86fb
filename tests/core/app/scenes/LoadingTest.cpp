#include "core/app/scenes/LoadingTest.h"

#include "core/app/screens/LoadingPresenter.h"
#include "core/app/screens/LoadingScreenLockHelper.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingInstaller);
REGISTER_TYPE(SlowContent);

void LoadingInstaller::InstallBindings(Context& context)
{
    context.BindSceneComponents<LoadingSystem, LoadingPrioritySystem, LowMemoryNotificationSystem, LoadingPresenter,
        LoadingScreenLockHelper>();
}

AsyncProcess SlowContent::Load()
{
    if (IsBroken)
        throw Engine::InvalidOperationError("no such room");
    return Work;
}

}
