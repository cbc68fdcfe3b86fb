#pragma once

#include "core/state/ISynchronizer.h"
#include "core/state/items/CountedItem.h"

#include <vector>

namespace Morvane::Core {

/// Saves a counted item, as a value or as a key, by its asset's name.
class CountedItemSynchronizer final : public Engine::Object,
                                      public ISynchronizer<Engine::AssetRef<CountedItem>>,
                                      public IKeySynchronizer<Engine::AssetRef<CountedItem>> {
public:
    using Item = Engine::AssetRef<CountedItem>;

    explicit CountedItemSynchronizer(std::vector<Item> countedItems)
        : _countedItems(std::move(countedItems))
    {
    }

    std::unique_ptr<Node> Serialize(const Item& item) override;
    void Deserialize(const Node& node, Item& item) override;
    std::string ToKey(const Item& item) override { return item->GetName(); }
    /// None for an item that does not exist any more.
    void FromKey(std::string_view key, Item& item) override;

private:
    const std::vector<Item> _countedItems;
};

}
