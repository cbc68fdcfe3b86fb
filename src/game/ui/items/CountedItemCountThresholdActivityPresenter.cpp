/*
 * Follows the count of one item and switches the direct children of its object by comparing that
 * count with a threshold. Initialize finds the item's instance, listens to it and applies the
 * present count; later changes take the same path through OnCountChanged and IsMet. The container
 * must be injected before Initialize, which reads it at once.
 */
#include "game/ui/items/CountedItemCountThresholdActivityPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemCountThresholdActivityPresenter);

void CountedItemCountThresholdActivityPresenter::Describe(
    Engine::TypeBuilder<CountedItemCountThresholdActivityPresenter>& type)
{
    type.Field("_threshold", &CountedItemCountThresholdActivityPresenter::_threshold)
        .Field("_activationCondition", &CountedItemCountThresholdActivityPresenter::_activationCondition);
}

void CountedItemCountThresholdActivityPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_countedItemInstanceContainer);
}

void CountedItemCountThresholdActivityPresenter::Initialize(Core::CountedItem& model)
{
    EndListening();
    const auto item = _countedItemInstanceContainer->FindInstance(model);
    item->CountChanged.Add(this, &CountedItemCountThresholdActivityPresenter::OnCountChanged);
    // The event tells only of changes, so the count of the moment is applied by hand.
    OnCountChanged(item->GetCount());
}

void CountedItemCountThresholdActivityPresenter::OnCountChanged(int count)
{
    for (const auto& child : GetObject().GetChildren())
        child->SetActive(IsMet(count));
}

bool CountedItemCountThresholdActivityPresenter::IsMet(int count) const
{
    // With a threshold of 3 and a count of 3, MoreOrEqual and LessOrEqual are met, More and Less
    // are not.
    switch (_activationCondition) {
    case ThresholdCondition::More:
        return count > _threshold;
    case ThresholdCondition::MoreOrEqual:
        return count >= _threshold;
    case ThresholdCondition::Less:
        return count < _threshold;
    case ThresholdCondition::LessOrEqual:
        return count <= _threshold;
    }
    // Reached only by a value outside the four conditions; the children are then hidden.
    return false;
}

}
