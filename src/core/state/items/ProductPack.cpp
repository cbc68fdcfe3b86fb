/*
 * Gives the type builder the pack's rewards and price, and has the instantiator build pack
 * instances that work on this pack.
 */
#include "core/state/items/ProductPack.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/Price.h"
#include "core/state/items/ProductPackInstance.h"
#include "core/state/items/Reward.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(ProductPack);

// The field names given here tie the stored data to the members.
void ProductPack::Describe(Engine::TypeBuilder<ProductPack>& type)
{
    type.Field("_rewards", &ProductPack::_rewards).Field("_price", &ProductPack::_price);
}

std::shared_ptr<ProductPackInstance> ProductPack::CreateInstance(Instantiator& instantiator)
{
    return instantiator.InstantiateObject<ProductPackInstance>(*this);
}

}
