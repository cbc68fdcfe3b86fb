/*
 * Gets the presenter from the container; it has to be injected before Lock is called.
 */
#include "core/app/screens/LoadingScreenLockHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingScreenLockHelper);

void LoadingScreenLockHelper::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_loadingPresenter);
}

}
