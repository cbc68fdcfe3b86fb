/*
 * Sends the counted rewards of a pack's view to their places on the screen. Fly goes through the
 * active reward presenters below the view, and Launch starts a flight for each that has something
 * to bring. The player's count has grown already, while the shown count lags behind and is raised
 * as pictures arrive. A number shared by the flights tells Fly when the last of them has ended.
 */
#include "game/ui/items/PurchasedRewardsFlight.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/ui/items/RewardsArrayPresenter.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(PurchasedRewardsFlight);

void PurchasedRewardsFlight::Describe(Engine::TypeBuilder<PurchasedRewardsFlight>& type)
{
    type.Field("_itemTransformMap", &PurchasedRewardsFlight::_itemTransformMap)
        .Field("_defaultTransform", &PurchasedRewardsFlight::_defaultTransform);
}

void PurchasedRewardsFlight::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_countedItems);
}

bool PurchasedRewardsFlight::HasPlaceForAll(const Engine::SceneObject& packView) const
{
    const auto presenters = packView.GetAllInChildren<RewardsArrayPresenter>(Engine::Inactive::Skipped);
    return std::ranges::all_of(presenters, [this](const auto& presenter) {
        const auto reward = std::dynamic_pointer_cast<Core::CountedItemRewardInstance>(presenter->GetReward());
        // Rewards that aren't counted items never fly, so they need no place and don't make the
        // answer false.
        return !reward || _itemTransformMap.Contains(reward->GetItem());
    });
}

Engine::Routine PurchasedRewardsFlight::Fly(Engine::Ref<Engine::SceneObject> packView)
{
    // Shared, because the completion callbacks held by the presenters change it as well as this
    // routine. With nothing launched it stays 0 and the wait below ends at once.
    const auto flying = std::make_shared<int>(0);
    for (const auto& presenter : packView->GetAllInChildren<RewardsArrayPresenter>(Engine::Inactive::Skipped))
        Launch(*presenter, flying);
    co_await Engine::Until([&] { return *flying == 0; });
}

/// Only what the counter doesn't show yet can fly. Others may fly to it meanwhile, so each flight adds its own share,
/// or what is left of it when somebody has shown the whole count.
void PurchasedRewardsFlight::Launch(RewardsArrayPresenter& presenter, const std::shared_ptr<int>& flying) const
{
    const auto reward = std::dynamic_pointer_cast<Core::CountedItemRewardInstance>(presenter.GetReward());
    if (!reward)
        return;
    const auto& item = reward->GetItem();
    const auto owned = _countedItems->GetInstance(item);
    int amount = owned->GetCount() - owned->GetShownCount();
    // A fixed reward brings no more than its own count. With 12 owned, 5 shown and a reward of 3,
    // the gap is 7 and 3 fly. Other kinds of counted reward bring the whole gap.
    if (const auto fixed = std::dynamic_pointer_cast<Core::CountedItemFixedRewardInstance>(reward))
        amount = std::min(amount, fixed->GetCount());
    if (amount <= 0)
        return;
    const auto* target = _itemTransformMap.Find(item);
    // Raised only after the early returns, since just a presented flight will lower it again.
    ++*flying;
    presenter.Present({ .Reward = std::make_shared<Core::CountedItemFixedRewardInstance>(item, amount),
        .OnComplete = [flying] { --*flying; },
        .OnProgress =
            [owned, amount, brought = 0](float arrived) mutable {
                // Rounds the total so far, not each step, so no remainder is lost. With 25 in 10
                // pictures the first brings the total to 3 (2.5 rounded), the second to 5, thus
                // adding 3 and then 2, and the last makes it exactly 25.
                const int before = std::exchange(brought, int(std::lround(float(amount) * arrived)));
                owned->AddToShownCount(brought - before);
            },
        .Position = presenter.GetTransform().GetPosition().Flat(),
        .FlyParent = (target ? *target : _defaultTransform)->GetTransform(),
        .Parent = GetTransform() });
}

}
