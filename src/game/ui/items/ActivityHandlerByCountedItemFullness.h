#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BaseActivityPresenter.h"
#include "core/state/items/CountedItem.h"
#include "core/util/MinMaxRange.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
}

namespace Morvane::Game {

/// Is there while the player's stock of an item is filled to so many percent, both ends included.
class ActivityHandlerByCountedItemFullness final : public Core::BaseActivityPresenter<Core::CountedItem>,
                                                   public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActivityHandlerByCountedItemFullness>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnModelAttached() override;
    bool CanActivate() const override;

    Core::MinMaxRange _fullnessRange;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::Ref<Core::CountedItemInstance> _itemInstance;
};

}
