/*
 * Turns the equipped boosters into rewards when the level is ready, and spends them once the level
 * has started. OnLevelReadyToBeStarted passes the rewards to the base class, whose Produce calls
 * OnGiven after giving them. From there SpendBoosters runs at once or waits for LevelStarted.
 */
#include "match3/rewards/EquippedBoostersMatch3RewardProducer.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/rewards/ChipBoosterMatch3Reward.h"
#include "match3/rewards/GeneratingChipMatch3RewardPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(EquippedBoostersMatch3RewardProducer);

void EquippedBoostersMatch3RewardProducer::Describe(Engine::TypeBuilder<EquippedBoostersMatch3RewardProducer>& type)
{
    type.Field(
        "_generatingChipsPresenterPrefab", &EquippedBoostersMatch3RewardProducer::_generatingChipsPresenterPrefab);
}

void EquippedBoostersMatch3RewardProducer::InjectDependencies(Core::DependencyContainer& container)
{
    // The base class resolves the instantiator and the queue, which creating and enqueuing the
    // rewards depend on.
    BaseMatch3RewardProducer::InjectDependencies(container);
    container.Resolve(_equippedChipBoosters, _levelStartNotifier, _countedItemInstanceContainer);
}

void EquippedBoostersMatch3RewardProducer::Init()
{
    _levelStartNotifier->LevelReadyToBeStarted.Add(
        this, &EquippedBoostersMatch3RewardProducer::OnLevelReadyToBeStarted);
}

/// The board appears again with each zone; the boosters come once.
void EquippedBoostersMatch3RewardProducer::OnLevelReadyToBeStarted()
{
    _levelStartNotifier->LevelReadyToBeStarted.Remove(
        this, &EquippedBoostersMatch3RewardProducer::OnLevelReadyToBeStarted);
    Rewards rewards;
    for (const auto& booster : *_equippedChipBoosters)
        rewards.push_back(_instantiator->InstantiateObject<ChipBoosterMatch3Reward>(
            booster, Engine::Ref<BaseMatch3RewardPresenter>(_generatingChipsPresenterPrefab)));
    // With nothing equipped the list is empty, the producer stays inactive, and OnGiven is not
    // reached.
    Enqueue(std::move(rewards));
}

void EquippedBoostersMatch3RewardProducer::OnGiven()
{
    // The rewards may have waited for room until after the start, when LevelStarted has already
    // been raised; then they are spent right here.
    if (_levelStartNotifier->IsLevelStarted())
        SpendBoosters();
    else
        _levelStartNotifier->LevelStarted.Add(this, &EquippedBoostersMatch3RewardProducer::SpendBoosters);
}

void EquippedBoostersMatch3RewardProducer::SpendBoosters()
{
    for (const auto& booster : *_equippedChipBoosters) {
        const auto item = _countedItemInstanceContainer->GetInstance(booster);
        item->TrySpend(1);
        item->ShowCount();
    }
    // This comes after the loop, which still reads the equipped boosters to find the items to
    // spend.
    _equippedChipBoosters->UnequipAll();
}

}
