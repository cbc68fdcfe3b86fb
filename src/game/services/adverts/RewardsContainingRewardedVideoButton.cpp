/*
 * Shows the rewards of a product pack on a video button and later sends them to the counters.
 * Initialize builds the views that FlyRewards will need. ConsumeRewards gives the pack and starts
 * that routine, which shows the counters, waits for them, plays the flights and ends in
 * CompleteRewardsConsume. The same method can be called from outside to cut the flights short.
 */
#include "game/services/adverts/RewardsContainingRewardedVideoButton.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/ICountedItemUI.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/ProductPack.h"
#include "core/state/items/ProductPackInstance.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/VideoRewardAdPresenter.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(RewardsContainingRewardedVideoButton);

void RewardsContainingRewardedVideoButton::Describe(Engine::TypeBuilder<RewardsContainingRewardedVideoButton>& type)
{
    type.Base<RewardedVideoButton>()
        .Field("_rewardVideoProductPack", &RewardsContainingRewardedVideoButton::_rewardVideoProductPack)
        .Field("_rewardsContainer", &RewardsContainingRewardedVideoButton::_rewardsContainer)
        .Field("_rewardPresenterFactory", &RewardsContainingRewardedVideoButton::_rewardPresenterFactory);
}

void RewardsContainingRewardedVideoButton::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _counters, _productPackInstanceContainer);
}

Core::ProductPackInstance& RewardsContainingRewardedVideoButton::GetPack() const
{
    return *_productPackInstanceContainer->GetInstance(_rewardVideoProductPack);
}

void RewardsContainingRewardedVideoButton::Initialize()
{
    // The exchange leaves the list empty for the new views, so a repeated call does not double the
    // pictures.
    for (const auto& presenter : std::exchange(_presenters, {}))
        _instantiator->DisposeGameObject(presenter);
    for (const auto& reward : GetPack().GetRewards())
        if (const auto view = _rewardPresenterFactory->Create(*reward, *_instantiator, _rewardsContainer.Get()))
            _presenters.push_back(view);
}

void RewardsContainingRewardedVideoButton::ConsumeRewards()
{
    GetPack().GiveForFree();
    // Set before the start: a routine that ran straight to its end would otherwise find false in
    // CompleteRewardsConsume and skip the ending.
    _isConsuming = true;
    _consuming = Start(FlyRewards());
}

std::vector<Engine::Ref<Core::ICountedItemUI>> RewardsContainingRewardedVideoButton::FindCounters() const
{
    std::vector<Engine::Ref<Core::ICountedItemUI>> found;
    // Rewards without a quantity and items without a counter are passed over. Two rewards of one
    // item share a counter, which is listed once and so is shown and awaited once.
    for (const auto& reward : GetPack().GetRewards())
        if (const auto* quantity = dynamic_cast<const Core::ICountedItemQuantity*>(reward.Get()))
            if (const auto counter = _counters->GetItemUI(*quantity->GetItem()))
                Core::ListUtils::AddUnique(found, counter);
    return found;
}

Engine::Routine RewardsContainingRewardedVideoButton::FlyRewards()
{
    const auto counters = FindCounters();
    // Shared with the callbacks, because a counter may answer after CompleteRewardsConsume has
    // stopped this routine and its locals are gone.
    const auto shown = std::make_shared<size_t>(0);
    for (const auto& counter : counters)
        counter->Show([shown] { ++*shown; });
    // Without counters 0 equals 0, and the flights start without a wait.
    co_await Engine::Until([&] { return *shown == counters.size(); });

    std::vector<Engine::Ref<VideoRewardAdPresenter>> flights;
    for (const auto& view : _presenters)
        if (const auto flight = view->Get<VideoRewardAdPresenter>())
            flights.push_back(flight);
    for (const auto& flight : flights)
        flight->PlayReceiveReward();
    // The slowest flight decides. A reference that has become empty counts as landed, so a view
    // that vanished cannot hold up the routine.
    co_await Engine::Until([&] {
        return std::ranges::none_of(flights, [](const auto& flight) { return flight && flight->IsPlaying(); });
    });
    CompleteRewardsConsume();
}

void RewardsContainingRewardedVideoButton::CompleteRewardsConsume()
{
    // If the ending was forced from outside or nothing is being consumed, the flag is false and
    // the counters are left alone.
    if (!std::exchange(_isConsuming, false))
        return;
    Stop(_consuming);
    for (const auto& counter : FindCounters())
        counter->Hide({});
    // The pack was given in ConsumeRewards already; here the display catches up, whether or not
    // the flights have landed.
    for (const auto& reward : GetPack().GetRewards())
        if (const auto* counted = dynamic_cast<const Core::CountedItemRewardInstance*>(reward.Get()))
            counted->ShowReceived();
    PlayHiding();
}

}
