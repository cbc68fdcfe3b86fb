/*
 * Ties the list of counted items to the save group. Injection supplies the instance container and
 * the group, Init collects the instances and subscribes, and OnLoaded runs once to refresh the
 * counters.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/CountedItemContainer.h"

namespace Morvane::Core {

class CountedItemInstance;
class CountedItemInstanceContainer;
class SaveGroup;

/// Makes the instances of all items before their save group loads, and then shows the loaded counts.
class CountedItemInstanceContainerInitializer final : public BaseBehaviour, public IInjectable, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<CountedItemInstanceContainerInitializer>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void OnLoaded();

    // Must be set before Init, which reads it without a check.
    Engine::AssetRef<CountedItemContainer> _countedItemContainer;

    Engine::Ref<CountedItemInstanceContainer> _instanceContainer;
    Engine::Ref<SaveGroup> _saveGroup;
    // Filled by Init, gone through again by OnLoaded.
    std::vector<Engine::Ref<CountedItemInstance>> _countedItemInstances;
};

}
