#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/ISynchronizable.h"
#include "core/state/items/CountedItem.h"
#include "core/state/variables/DataVariable.h"
#include "engine/Event.h"

#include <memory>

namespace Morvane::Core {

class SaveGroup;

/// How many of an item the player has: from 0 to the item's maximum. Spending and receiving are all or nothing.
class CountedItemInstance : public Engine::Object,
                            public IInjectable,
                            public IInitable,
                            public ISynchronizable,
                            public std::enable_shared_from_this<CountedItemInstance> {
public:
    explicit CountedItemInstance(CountedItem& item)
        : _item(item)
    {
    }

    CountedItem& GetItem() const { return *_item; }
    /// Before anything was saved, the first question gives the item's start count.
    int GetCount();
    bool IsSpendingPossible(int quantity) { return quantity >= 0 && GetCount() - _reserved >= quantity; }
    /// So many are promised: nothing else can be had for them as long as the token is held.
    Token Reserve(int quantity);
    bool IsReceivingPossible(int quantity);
    virtual bool TrySpend(int quantity);
    bool TryReceive(int quantity);

    /// In whole percent, rounded down.
    int GetFillPercent();
    bool IsFull() { return GetFillPercent() == 100; }

    /// What the counters on the screen say. Whoever changes the count lets them follow in the time of his presentation.
    int GetShownCount() { return _shownCount ? _shownCount->GetValue() : GetCount(); }
    /// Never more than the player has.
    void AddToShownCount(int quantity);
    /// The counters tell at once what the player has.
    void ShowCount();

    /// The new count and the one before, which is -1 when there was none yet.
    Engine::Event<int, int> CountChanged;

protected:
    void InjectDependencies(DependencyContainer& container) override;
    void Sync(State& state) override;

private:
    void Init() override;
    /// Keeps to the bounds.
    void SetCount(int count);

    const Engine::Ref<CountedItem> _item;
    int _count = -1;
    int _reserved = 0;

    Engine::Ref<SaveGroup> _saveGroup;
    Engine::Ref<DataVariable<int>> _shownCount; ///< none for an item without a counter
};

}
