#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/state/items/ICountedItemUI.h"

#include <unordered_map>

namespace Morvane::Game {

/// Knows the counter of each item on the screen: rewards ask for it before they fly there.
class HUDSystem final : public Core::BaseBehaviour, public Core::ICountedItemUIContainer {
public:
    /// The first one of an item stays; another is logged.
    void RegisterItemUI(const Core::CountedItem& item, Engine::Ref<Core::ICountedItemUI> ui) override;
    void UnRegisterItemUI(const Core::CountedItem& item) override { _items.erase(&item); }
    /// Empty when the item has none.
    Engine::Ref<Core::ICountedItemUI> GetItemUI(const Core::CountedItem& item) const override;

private:
    std::unordered_map<const Core::CountedItem*, Engine::Ref<Core::ICountedItemUI>> _items;
};

}
