/*
 * Passes the item of a counted item reward on to the item presenters on this object and below.
 */
#include "game/blocks/RewardCountedItemPresenter.h"

#include "core/state/items/CountedItemRewardInstances.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(RewardCountedItemPresenter);

void RewardCountedItemPresenter::Initialize(Core::RewardInstance& model)
{
    // Other kinds of reward give null here and, like a reward without an item, leave the
    // presenters as they were.
    const auto* reward = dynamic_cast<const Core::CountedItemRewardInstance*>(&model);
    if (!reward || !reward->GetItem())
        return;
    for (const auto& presenter : GetObject().GetAllInChildren<Core::IPresenter<Core::CountedItem>>(Engine::Inactive::Skipped))
        presenter->Initialize(*reward->GetItem());
}

}
