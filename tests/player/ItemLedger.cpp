/*
 * Keeps books on counted items to find changes that no price or reward explains. Subscriptions add
 * each change of a count to _open and take off what was paid or received, so that a matched change
 * comes to 0. Check reports what remains since its last call, starts anew, and then subscribes to
 * instances that have appeared meanwhile. A payment and its change of count must therefore fall
 * between the same two calls.
 */
#include "player/ItemLedger.h"

#include "core/state/items/CountedItem.h"
#include "player/PlayedGame.h"

namespace Morvane {

namespace {

    constexpr int LargestCareReward = 30; ///< coins; a part of it when the pet is not quite content

    /// Lives come back by themselves, and moves belong to a level.
    bool IsBooked(const Core::CountedItem& item) { return item.GetId() != "Lives" && item.GetId() != "Moves"; }

}

std::vector<std::string> ItemLedger::Check()
{
    std::vector<std::string> faults;
    // During a level nothing is reported, but the sums are still cleared below, so they do not
    // show up after it. A gain of 1 to 30 "Soft" passes as a reward for care.
    if (!Engine::World::Current().FindSceneByPath("scenes/match3"))
        for (const auto& [item, change] : _open)
            if (change != 0 && (item != "Soft" || change < 0 || change > LargestCareReward))
                faults.push_back(item + ' ' + std::to_string(change));
    _open.clear();
    WatchAll<Core::CountedItemInstanceContainer>("scenes/global");
    WatchAll<Core::PriceInstanceContainer>("scenes/global");
    WatchAll<Core::RewardInstanceContainer>("scenes/global");
    if (const auto packs = PlayedGame::Find<Core::ProductPackInstanceContainer>("scenes/global"))
        for (const auto& pack : packs->GetInstances())
            if (auto* price = pack->GetPrice(); price && _watched.insert(price).second)
                Watch(*price);
    return faults;
}

template <class Container>
void ItemLedger::WatchAll(const char* scene)
{
    if (const auto instances = PlayedGame::Find<Container>(scene))
        for (const auto& instance : instances->GetInstances())
            if (_watched.insert(instance.Get()).second)
                Watch(*instance);
}

void ItemLedger::Watch(Core::CountedItemInstance& item)
{
    if (IsBooked(item.GetItem()))
        _subscriptions.push_back(item.CountChanged.Add([this, &item](int now, int before) {
            // A count below zero before the change is not taken as a real amount to reckon from.
            if (before >= 0)
                _open[item.GetItem().GetId()] += now - before;
        }));
}

void ItemLedger::Watch(Core::PriceInstance& price)
{
    _subscriptions.push_back(price.Payed.Add([this, &price] { Book(price, -1); }));
}

void ItemLedger::Watch(Core::RewardInstance& reward)
{
    _subscriptions.push_back(reward.Received.Add([this](Core::ICountedItemRewardReceivable& received) {
        if (const auto* quantity = dynamic_cast<const Core::ICountedItemQuantity*>(&received))
            Book(*quantity, 1);
    }));
}

void ItemLedger::Book(const Core::ICountedItemQuantity& quantity, int sign)
{
    // Paying 50 changes the count by -50, and sign -1 adds 50 here, which gives 0. A reward of 20
    // adds 20 there and takes 20 off here. The order of the two does not matter.
    if (IsBooked(*quantity.GetItem()))
        _open[quantity.GetItem()->GetId()] -= sign * quantity.GetCount();
}

}
