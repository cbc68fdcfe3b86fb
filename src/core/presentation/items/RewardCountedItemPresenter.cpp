/*
 * Takes the counted item out of a reward and initializes the item presenters with it.
 */
#include "core/presentation/items/RewardCountedItemPresenter.h"

#include "core/state/items/CountedItemRewardInstances.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(RewardCountedItemPresenter);

void RewardCountedItemPresenter::Initialize(RewardInstance& model)
{
    // Null for any other kind of reward; the presenters then keep what they had.
    const auto* reward = dynamic_cast<const CountedItemRewardInstance*>(&model);
    if (!reward || !reward->GetItem())
        return;
    for (const auto& presenter : GetObject().GetAllInChildren<IPresenter<CountedItem>>())
        presenter->Initialize(*reward->GetItem());
}

}
