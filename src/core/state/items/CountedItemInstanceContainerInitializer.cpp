/*
 * Fetches an instance for each listed item during Init, then waits for the save group's Loaded
 * event to bring the counters in line with the loaded counts.
 */
#include "core/state/items/CountedItemInstanceContainerInitializer.h"

#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CountedItemInstanceContainerInitializer);

void CountedItemInstanceContainerInitializer::Describe(
    Engine::TypeBuilder<CountedItemInstanceContainerInitializer>& type)
{
    type.Field("_countedItemContainer", &CountedItemInstanceContainerInitializer::_countedItemContainer);
}

void CountedItemInstanceContainerInitializer::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instanceContainer, _saveGroup);
}

void CountedItemInstanceContainerInitializer::Init()
{
    // An instance registers itself with the save group in its own Init, so this must happen before
    // the group loads.
    for (const auto& item : _countedItemContainer->GetAssets())
        _countedItemInstances.push_back(_instanceContainer->GetInstance(item));
    _saveGroup->Loaded.Add(this, &CountedItemInstanceContainerInitializer::OnLoaded);
}

void CountedItemInstanceContainerInitializer::OnLoaded()
{
    // Handles one load only; later ones leave the counters alone.
    _saveGroup->Loaded.Remove(this, &CountedItemInstanceContainerInitializer::OnLoaded);
    for (const auto& instance : _countedItemInstances)
        instance->ShowCount();
}

}
