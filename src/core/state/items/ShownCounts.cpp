/*
 * Copies the owned counts of a pack's price item and counted rewards into the variables that show
 * them.
 */
#include "core/state/items/ShownCounts.h"

#include "core/state/items/CountedItemRewardInstances.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/variables/DataVariablesManager.h"

namespace Morvane::Core {

void ShownCounts::Update(const ProductPackInstance& pack) const
{
    if (const auto* price = pack.GetPrice())
        Update(*price->GetItem());
    // Other kinds of reward have no item to count and are passed over.
    for (const auto& reward : pack.GetRewards())
        if (const auto* counted = dynamic_cast<const CountedItemRewardInstance*>(reward.Get()))
            Update(*counted->GetItem());
}

void ShownCounts::Update(const CountedItem& item) const
{
    // An item that lacks a variable or an instance is left alone.
    const auto shown = _variables.GetVariableShared<int>(item.GetDataVariableAsset());
    if (const auto owned = _items.FindInstance(item); shown && owned)
        shown->SetValue(owned->GetCount());
}

}
