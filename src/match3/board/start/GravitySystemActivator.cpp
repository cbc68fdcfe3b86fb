/*
 * Switches the gravity system on and ends within the same call, so that the step after this one
 * finds gravity already enabled.
 */
#include "match3/board/start/GravitySystemActivator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/moving/GravitySystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GravitySystemActivator);

void GravitySystemActivator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gravitySystem);
}

void GravitySystemActivator::OnEnter()
{
    _gravitySystem->SetEnabled(true);
    Finish();
}

}
