/*
 * Turns an item into its asset name and back by searching the given list.
 */
#include "core/state/items/CountedItemSynchronizer.h"

#include "core/state/synchronizers/NodeCasts.h"

#include <algorithm>

namespace Morvane::Core {

std::unique_ptr<Node> CountedItemSynchronizer::Serialize(const Item& item)
{
    if (!item)
        return std::make_unique<NullNode>();
    return std::make_unique<ValueNode<std::string>>(item->GetName());
}

void CountedItemSynchronizer::Deserialize(const Node& node, Item& item)
{
    // Cleared first, so a null node or a failed cast leaves no old item behind.
    item = nullptr;
    if (dynamic_cast<const NullNode*>(&node))
        return;
    const auto name = CastValue<std::string>(node);
    FromKey(name, item);
    // A key lookup just gives none, but here an unknown name is an error for the caller to handle.
    if (!item)
        throw UnknownElementError("counted item '" + name + "'");
}

void CountedItemSynchronizer::FromKey(std::string_view key, Item& item)
{
    const auto found = std::ranges::find_if(_countedItems, [&](const Item& each) { return each->GetName() == key; });
    item = found == _countedItems.end() ? nullptr : *found;
}

}
