#pragma once

#include "core/app/di/IInitable.h"
#include "match3/rewards/BaseMatch3RewardProducer.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
}

namespace Morvane::Match3 {

class GeneratingChipMatch3RewardPresenter;
class LevelStartNotifier;

/// Puts what the player has equipped onto the new board. It is paid for with the first move: who leaves before keeps
/// his boosters.
class EquippedBoostersMatch3RewardProducer final : public BaseMatch3RewardProducer, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<EquippedBoostersMatch3RewardProducer>& type);

    Match3RewardProducerType GetType() const override
    {
        return Match3RewardProducerType::EquippedBoostersRewardProducer;
    }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnLevelReadyToBeStarted();
    void OnGiven() override;
    void SpendBoosters();

    Engine::Ref<GeneratingChipMatch3RewardPresenter> _generatingChipsPresenterPrefab;

    Engine::AssetRef<EquippedChipBoosters> _equippedChipBoosters;
    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
};

}
