#pragma once

namespace Morvane::Core {

class CountedItem;
class CountedItemInstanceContainer;
class DataVariablesManager;
class ProductPackInstance;

/// Lets the counters on the screen tell at once what the player has; for changes that nobody presents.
class ShownCounts {
public:
    ShownCounts(CountedItemInstanceContainer& items, DataVariablesManager& variables)
        : _items(items)
        , _variables(variables)
    {
    }

    /// After the pack has been bought or given.
    void Update(const ProductPackInstance& pack) const;
    void Update(const CountedItem& item) const;

private:
    CountedItemInstanceContainer& _items;
    DataVariablesManager& _variables;
};

}
