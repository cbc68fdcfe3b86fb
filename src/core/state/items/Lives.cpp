/*
 * Adds the restore settings to the counted item's description and creates instances that refill
 * over time.
 */
#include "core/state/items/Lives.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/LivesInstance.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(Lives);

void Lives::Describe(Engine::TypeBuilder<Lives>& type)
{
    // Without the base description the inherited fields would be left out.
    type.Base<CountedItem>()
        .Field("_restoreInterval", &Lives::_restoreInterval)
        .Field("_restoreCount", &Lives::_restoreCount);
}

std::shared_ptr<CountedItemInstance> Lives::CreateInstance(Instantiator& instantiator)
{
    return instantiator.InstantiateObject<LivesInstance>(*this);
}

}
