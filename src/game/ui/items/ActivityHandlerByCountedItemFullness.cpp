/*
 * Decides whether something is active by how full the player's stock of an item is.
 * OnModelAttached looks up the item's instance and subscribes to its count, so each change runs
 * UpdateModel, while CanActivate compares the fill percent with the range.
 */
#include "game/ui/items/ActivityHandlerByCountedItemFullness.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityHandlerByCountedItemFullness);

void ActivityHandlerByCountedItemFullness::Describe(Engine::TypeBuilder<ActivityHandlerByCountedItemFullness>& type)
{
    type.Field("_fullnessRange", &ActivityHandlerByCountedItemFullness::_fullnessRange);
}

void ActivityHandlerByCountedItemFullness::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_countedItemInstanceContainer);
}

void ActivityHandlerByCountedItemFullness::OnModelAttached()
{
    _itemInstance = _countedItemInstanceContainer->FindInstance(*GetSourceModel());
    if (_itemInstance)
        _itemInstance->CountChanged.Add(WhilePresenting(this), &ActivityHandlerByCountedItemFullness::UpdateModel);
}

bool ActivityHandlerByCountedItemFullness::CanActivate() const
{
    // Without an instance the answer is no, even for a range that starts at 0.
    if (!_itemInstance)
        return false;
    const int percent = _itemInstance->GetFillPercent();
    return percent >= int(_fullnessRange.RangeStart) && percent <= int(_fullnessRange.RangeEnd);
}

}
