#pragma once

#include "match3/rewards/BaseMatch3RewardProducer.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
class ProductPackInstance;
}

namespace Morvane::Match3 {

class GeneratingChipMatch3RewardPresenter;
class LevelFailureMovesRewardInstance;
class MovesMatch3RewardPresenter;

/// Brings more moves into the level, and the boosters that came with them onto the board.
class OutOfMovesMatch3RewardProducer final : public BaseMatch3RewardProducer {
public:
    static void Describe(Engine::TypeBuilder<OutOfMovesMatch3RewardProducer>& type);

    Match3RewardProducerType GetType() const override { return Match3RewardProducerType::OutOfMovesRewardProducer; }

    /// The pack has just been given: its moves count from now on, and its boosters are used up.
    void Activate(const Core::ProductPackInstance& pack);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void GiveMoves(const LevelFailureMovesRewardInstance& moves);

    Engine::Ref<GeneratingChipMatch3RewardPresenter> _generatingChipsPresenterPrefab;
    Engine::Ref<MovesMatch3RewardPresenter> _movesPresenterPrefab;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
    std::shared_ptr<Match3Reward> _moves; ///< those given last
};

}
