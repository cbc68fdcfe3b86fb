/*
 * Takes a pack from purchase to received rewards. A payment or a free gift starts a deferred
 * giving, whose hold is offered to each reward in turn; once it is unlocked, Give hands the
 * rewards over. Saving and disposal complete the givings that are still locked.
 */
#include "core/state/items/ProductPackInstance.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/Reward.h"
#include "core/state/saves/SaveManager.h"

#include <algorithm>

namespace Morvane::Core {

void ProductPackInstance::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_rewardInstanceContainer, _instantiator, _saveManager);
}

void ProductPackInstance::Init()
{
    for (const auto& reward : _productPack->GetRewards())
        _rewards.push_back(_rewardInstanceContainer->GetInstance(reward));
    // The pack makes a price instance of its own, so Payed tells of this pack's sales alone.
    if (const auto& price = _productPack->GetPrice()) {
        _price = price->CreateInstance(*_instantiator);
        _price->Payed.Add(this, &ProductPackInstance::OnPayed);
    }
    _saveManager->Saving.Add(this, &ProductPackInstance::CompleteGivings);
}

void ProductPackInstance::Dispose() { CompleteGivings(); }

bool ProductPackInstance::CanBePayed() const { return !_price || _price->CanBePayed(); }

bool ProductPackInstance::CanBeReceived() const
{
    return std::ranges::all_of(_rewards, [](const auto& reward) { return reward->CanBeReceived(); });
}

// Without room the failure is raised before anything is taken. A free pack skips this check, and
// Receive then passes over what doesn't fit.
void ProductPackInstance::Purchase()
{
    if (!_price)
        StartGiving();
    else if (CanBeReceived())
        _price->Pay();
    else
        _price->PaymentFailed.Raise();
}

void ProductPackInstance::OnPayed()
{
    StartGiving();
    Purchased.Raise(*this);
}

void ProductPackInstance::StartGiving()
{
    // Ended givings stay in the list until the next start sweeps them out here.
    std::erase_if(_givings, [](const DeferredInvocation& giving) { return !giving.IsLocked(); });
    Hold hold = _givings.emplace_back([this] { Give(); }).Start();
    for (const auto& reward : _rewards)
        reward->StartReceivingReward(hold);
    hold.Release();
}

void ProductPackInstance::Give()
{
    for (const auto& reward : _rewards)
        reward->Receive();
    Given.Raise(*this);
}

void ProductPackInstance::ShowCounts() const
{
    if (_price)
        _price->GetItemInstance().ShowCount();
    for (const auto& reward : _rewards)
        if (const auto* counted = dynamic_cast<const CountedItemRewardInstance*>(reward.Get()))
            counted->GetItemInstance().ShowCount();
}

void ProductPackInstance::CompleteGivings()
{
    // The list is emptied first, so a giving that a handler starts meanwhile goes into the new
    // list and doesn't disturb this loop.
    for (DeferredInvocation& giving : std::exchange(_givings, {}))
        if (giving.IsLocked()) {
            giving.Dispose();
            Give();
        }
}

}
