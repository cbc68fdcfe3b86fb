/*
 * On each update the lives instance gives back what is due, and the gain goes on to the shown
 * count.
 */
#include "core/state/items/LivesUpdateSystem.h"

#include "core/state/items/InstanceContainers.h"
#include "core/state/items/LivesInstance.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(LivesUpdateSystem);

void LivesUpdateSystem::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_lives, _countedItemInstanceContainer);
}

void LivesUpdateSystem::Init() { _livesInstance = _countedItemInstanceContainer->GetInstance<LivesInstance>(_lives); }

void LivesUpdateSystem::OnUpdate()
{
    // The gain is a difference, so this comes before the update: 3 before and 5 after add 2 to the
    // shown count.
    const int before = _livesInstance->GetCount();
    _livesInstance->UpdateRestoration();
    // Others may be flying to the counter, which adds them when they arrive.
    if (const int restored = _livesInstance->GetCount() - before; restored > 0)
        _livesInstance->AddToShownCount(restored);
}

}
