#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/mechanics/ways/ISpreadingConstraint.h"

namespace Morvane::Match3 {

class ChipCollectableItemsSystem;

/// Nothing spreads over a chip that carries something to collect.
class ChipCollectableSpreadingConstraint final : public Core::BaseBehaviour,
                                                 public ISpreadingConstraint,
                                                 public Core::IInjectable {
public:
    bool IsSpreadingPossible(const Spreader& spreader, const CellComponent& target) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<ChipCollectableItemsSystem> _collectableItemsSystem; ///< none in a game without them
};

}
