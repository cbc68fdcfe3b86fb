/*
 * Describes the item's asset fields to the type system and makes the runtime object that holds the
 * player's count.
 */
#include "core/state/items/CountedItem.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/ProductPack.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CountedItem);

void CountedItem::Describe(Engine::TypeBuilder<CountedItem>& type)
{
    type.Field("_id", &CountedItem::_id)
        .Field("_startCount", &CountedItem::_startCount)
        .Field("_maxCount", &CountedItem::_maxCount)
        .Field("_icon", &CountedItem::_icon)
        .Field("_countVariableAsset", &CountedItem::_countVariableAsset)
        .Field("_defaultProductPack", &CountedItem::_defaultProductPack)
        .Field("_transformId", &CountedItem::_transformId)
        .Field("_name", &CountedItem::_name);
}

std::shared_ptr<CountedItemInstance> CountedItem::CreateInstance(Instantiator& instantiator)
{
    // The instance refers back to this asset and asks it for start count and maximum whenever it
    // needs them. Lives overrides this to make its own kind.
    return instantiator.InstantiateObject<CountedItemInstance>(*this);
}

}
