/*
 * Declares a presenter that turns child objects on or off by how an item's count compares with a
 * set number.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/CountedItem.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
}

namespace Morvane::Game {

/// Shows its children while the player has enough of an item, or while he has too few.
class CountedItemCountThresholdActivityPresenter final : public Core::BaseBehaviour,
                                                         public Core::IPresenter<Core::CountedItem>,
                                                         public Core::IInjectable {
public:
    // Where a condition is stored as a number, it keeps its meaning only while these numbers stay
    // as they are.
    enum class ThresholdCondition { More = 0, MoreOrEqual = 1, Less = 2, LessOrEqual = 3 };

    static void Describe(Engine::TypeBuilder<CountedItemCountThresholdActivityPresenter>& type);

    void Initialize(Core::CountedItem& model) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    // Serves as the event's handler and is also called directly for the first count.
    void OnCountChanged(int count);
    bool IsMet(int count) const;

    int _threshold = 0;
    // Together with the default threshold of 0, the children show from a count of 1 on.
    ThresholdCondition _activationCondition = ThresholdCondition::More;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
};

}
