/*
 * Changes how many of a counted item the player has, always through the item's instance in the
 * container. Two steps only add, limited by the room left under the maximum. The other two share a
 * base that moves the count up or down to a target, after asking the derived class whether it may.
 */
#include "game/progression/steps/CountedItemSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <limits>

namespace Morvane::Game {

REGISTER_TYPE(GiveCountedItemStateAction);
REGISTER_TYPE(MaximizeCountedItemStateAction);
REGISTER_TYPE(SetCountedItemAction);
REGISTER_TYPE(DefaultSetCountedItemAction);

namespace {

    void GiveAtMost(Core::CountedItemInstance& instance, int count)
    {
        // The smaller of the wish and the room left is given: with a maximum of 5, a count of 3
        // and a wish of 4, the player receives min(4, 5 - 3) = 2.
        instance.TryReceive(std::min(count, instance.GetItem().GetMaxCount() - instance.GetCount()));
    }

}

void GiveCountedItemStateAction::Describe(Engine::TypeBuilder<GiveCountedItemStateAction>& type)
{
    type.Field("item", &GiveCountedItemStateAction::_item).Field("count", &GiveCountedItemStateAction::_count);
}

void GiveCountedItemStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_countedItems);
}

void GiveCountedItemStateAction::OnEnter()
{
    Finish();
    GiveAtMost(*_countedItems->GetInstance(_item), _count);
}

void MaximizeCountedItemStateAction::Describe(Engine::TypeBuilder<MaximizeCountedItemStateAction>& type)
{
    type.Field("item", &MaximizeCountedItemStateAction::_item);
}

void MaximizeCountedItemStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_countedItems);
}

void MaximizeCountedItemStateAction::OnEnter()
{
    Finish();
    // The largest int stands for a wish without limit, so the room left decides: at 3 of 5 the
    // player receives 2.
    GiveAtMost(*_countedItems->GetInstance(_item), std::numeric_limits<int>::max());
}

void BaseSetCountedItemAction::Describe(Engine::TypeBuilder<BaseSetCountedItemAction>& type)
{
    type.Field("countedItem", &BaseSetCountedItemAction::_countedItem)
        .Field("targetValue", &BaseSetCountedItemAction::_targetValue);
}

void BaseSetCountedItemAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_countedItems);
}

void BaseSetCountedItemAction::OnEnter()
{
    Finish();
    const auto instance = _countedItems->GetInstance(_countedItem);
    const int count = instance->GetCount();
    // The derived class sees the count as it was before any change. One variant agrees to
    // everything; the other agrees only at a count of 0 with a target above it, so it never
    // reaches the spending branch.
    if (!ShouldChange(count, _targetValue))
        return;
    // Only the difference is moved, and both branches pass an amount that is not negative: with a
    // target of 5, a count of 2 receives 3 and a count of 8 spends 3. An equal count spends 0.
    if (count < _targetValue)
        instance->TryReceive(_targetValue - count);
    else
        instance->TrySpend(count - _targetValue);
    // Reached only when a change was agreed to, so a refused one leaves the counters untouched as
    // well.
    instance->ShowCount();
}

}
