/*
 * Adds GameExecutionSystem to the bindings of the base installer, so that handlers such as
 * DefaultSceneLoadingHandler can resolve it.
 */
#include "core/app/start/EntryPointInstaller.h"

#include "core/app/di/Context.h"
#include "core/app/start/GameExecutionSystem.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(EntryPointInstaller);

void EntryPointInstaller::InstallBindings(Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    context.BindSceneComponent<GameExecutionSystem>();
}

}
