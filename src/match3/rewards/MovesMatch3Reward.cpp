/*
 * Credits the moves to the counted item's instance, which is looked up once at injection.
 */
#include "match3/rewards/MovesMatch3Reward.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "match3/rewards/BaseMatch3RewardPresenter.h"

namespace Morvane::Match3 {

void MovesMatch3Reward::InjectDependencies(Core::DependencyContainer& container)
{
    _itemInstance = container.Resolve<Core::CountedItemInstanceContainer>()->GetInstance(_movesItem);
}

void MovesMatch3Reward::Give()
{
    // Passed on as a callback, so the base class settles when the moves are counted.
    GiveLater([this] { _itemInstance->TryReceive(_movesAmount); });
}

}
