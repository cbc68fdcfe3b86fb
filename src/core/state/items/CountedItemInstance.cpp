/*
 * Holds the owned count, which is unset until first asked for, and passes changes through one
 * clamping setter that raises CountChanged. Dependencies must be resolved before Init, which
 * registers the object with the save group.
 */
#include "core/state/items/CountedItemInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"

#include <algorithm>

namespace Morvane::Core {

void CountedItemInstance::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_saveGroup);
    _shownCount = container.Resolve<DataVariablesManager>()->GetVariableShared<int>(_item->GetDataVariableAsset());
}

void CountedItemInstance::Init() { _saveGroup->RegisterSynchronizable(_item->GetId(), shared_from_this()); }

void CountedItemInstance::Sync(State& state)
{
    int count = GetCount();
    // The detour through a local makes a loaded value pass the clamp and the event.
    state.Sync("count", count);
    SetCount(count);
}

int CountedItemInstance::GetCount()
{
    if (_count < 0)
        SetCount(_item->GetStartCount());
    return _count;
}

void CountedItemInstance::SetCount(int count)
{
    if (count == _count)
        return;
    const int previous = _count;
    _count = std::clamp(count, 0, _item->GetMaxCount());
    CountChanged.Raise(_count, previous);
}

bool CountedItemInstance::IsReceivingPossible(int quantity)
{
    // Added in 64 bits, so a huge quantity is refused instead of wrapping.
    return quantity >= 0 && _item->GetMaxCount() >= int64_t(GetCount()) + quantity;
}

bool CountedItemInstance::TrySpend(int quantity)
{
    if (!IsSpendingPossible(quantity))
        return false;
    SetCount(GetCount() - quantity);
    return true;
}

Token CountedItemInstance::Reserve(int quantity)
{
    // Reservations add up: with 5 owned and 3 reserved, 2 can be spent. They bind the token's
    // holder too.
    _reserved += quantity;
    return Token([item = Engine::Ref(this), quantity] {
        if (item)
            item->_reserved -= quantity;
    });
}

bool CountedItemInstance::TryReceive(int quantity)
{
    if (!IsReceivingPossible(quantity))
        return false;
    SetCount(GetCount() + quantity);
    return true;
}

// Rounding down means that only a full item gives 100: 2 of 3 is 66.
int CountedItemInstance::GetFillPercent() { return int(int64_t(GetCount()) * 100 / _item->GetMaxCount()); }

void CountedItemInstance::AddToShownCount(int quantity)
{
    // With 10 owned and 7 shown, adding 5 shows 10.
    if (_shownCount)
        _shownCount->SetValue(int(std::min<int64_t>(int64_t(GetShownCount()) + quantity, GetCount())));
}

void CountedItemInstance::ShowCount()
{
    if (_shownCount)
        _shownCount->SetValue(GetCount());
}

}
