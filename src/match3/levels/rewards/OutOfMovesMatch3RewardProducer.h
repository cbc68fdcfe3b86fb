#pragma once

#include "match3/levels/rewards/BaseMatch3RewardProducer.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
class ProductPackInstance;
}

namespace Morvane::Match3 {

class GeneratingChipMatch3RewardPresenter;

/// Puts the boosters that came with more moves onto the board.
class OutOfMovesMatch3RewardProducer final : public BaseMatch3RewardProducer {
public:
    static void Describe(Engine::TypeBuilder<OutOfMovesMatch3RewardProducer>& type);

    Match3RewardProducerType GetType() const override { return Match3RewardProducerType::OutOfMovesRewardProducer; }

    /// The pack has just been given: its boosters are used up at once.
    void Activate(const Core::ProductPackInstance& pack);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<GeneratingChipMatch3RewardPresenter> _generatingChipsPresenterPrefab;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
};

}
