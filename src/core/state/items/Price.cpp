/*
 * Gives the type builder the price's item, count and fallback offer under their field names, and
 * has the instantiator build a price instance around this very price.
 */
#include "core/state/items/Price.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/PriceInstance.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(Price);

void Price::Describe(Engine::TypeBuilder<Price>& type)
{
    type.Field("_item", &Price::_item)
        .Field("_count", &Price::_count)
        .Field("_fallbackOfferController", &Price::_fallbackOfferController);
}

std::shared_ptr<PriceInstance> Price::CreateInstance(Instantiator& instantiator)
{
    return instantiator.InstantiateObject<PriceInstance>(*this);
}

}
