#pragma once

#include "core/state/items/InstanceContainers.h"
#include "engine/Event.h"

#include <map>
#include <string>
#include <unordered_set>
#include <vector>

namespace Morvane {

/// Compares what the player has with what he has paid and received. Levels have ways of their own to give and take, so
/// it only looks while there is none.
class ItemLedger {
public:
    /// After each frame. Gives the changes that nobody has accounted for.
    std::vector<std::string> Check();

private:
    void Watch(Core::CountedItemInstance& item);
    void Watch(Core::PriceInstance& price);
    void Watch(Core::RewardInstance& reward);
    template <class Container>
    void WatchAll(const char* scene);
    void Book(const Core::ICountedItemQuantity& quantity, int sign);

    std::unordered_set<Engine::Ref<const Engine::Object>> _watched; ///< a game that reloads itself makes others
    std::vector<Engine::Subscription> _subscriptions;
    /// In this frame, by the item's id: what has changed, less what was paid or received.
    std::map<std::string, int> _open;
};

}
