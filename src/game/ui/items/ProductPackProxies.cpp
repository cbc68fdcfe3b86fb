/*
 * Gives the pack proxies their shared lookup: the container is injected first, then GetInstance
 * asks it for the instance that belongs to the source pack.
 */
#include "game/ui/items/ProductPackProxies.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ProductPackInstanceProxy);
REGISTER_TYPE(ProductPackPricePresenterProxy);
REGISTER_TYPE(ProductPackSingleRewardProxy);

template <class TTargetModel>
void BaseProductPackProxy<TTargetModel>::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_productPackInstanceContainer);
}

template <class TTargetModel>
Engine::Ref<Core::ProductPackInstance> BaseProductPackProxy<TTargetModel>::GetInstance() const
{
    return _productPackInstanceContainer->FindInstance(*this->GetSourceModel());
}

// The template's members are defined in this file, so a proxy with another target type needs a
// line of its own here, or it won't link.
template class BaseProductPackProxy<Core::ProductPackInstance>;
template class BaseProductPackProxy<Core::PriceInstance>;

void ProductPackSingleRewardProxy::Describe(Engine::TypeBuilder<ProductPackSingleRewardProxy>& type)
{
    type.Field("_rewardIndex", &ProductPackSingleRewardProxy::_rewardIndex);
}

}
