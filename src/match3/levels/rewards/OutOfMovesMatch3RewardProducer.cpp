/*
 * Makes board rewards of the boosters in a product pack. Activate goes through the pack's rewards,
 * picks out those that carry a booster, spends them from the counted items and hands the resulting
 * rewards to the base's queue. The presenter prefab from the settings goes along with each of
 * them.
 */
#include "match3/levels/rewards/OutOfMovesMatch3RewardProducer.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/rewards/ChipBoosterMatch3Reward.h"
#include "match3/levels/rewards/GeneratingChipMatch3RewardPresenter.h"
#include "match3/specials/boosters/LevelFailureBoosterReward.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OutOfMovesMatch3RewardProducer);

void OutOfMovesMatch3RewardProducer::Describe(Engine::TypeBuilder<OutOfMovesMatch3RewardProducer>& type)
{
    type.Field("_generatingChipsPresenterPrefab", &OutOfMovesMatch3RewardProducer::_generatingChipsPresenterPrefab);
}

void OutOfMovesMatch3RewardProducer::InjectDependencies(Core::DependencyContainer& container)
{
    BaseMatch3RewardProducer::InjectDependencies(container);
    _countedItemInstanceContainer = container.Resolve<Core::CountedItemInstanceContainer>();
}

void OutOfMovesMatch3RewardProducer::Activate(const Core::ProductPackInstance& pack)
{
    Rewards rewards;
    for (const auto& reward : pack.GetRewards()) {
        // Rewards of another kind give null here and are passed over, as are booster rewards that
        // name no booster.
        const auto* boosterReward = dynamic_cast<const LevelFailureBoosterRewardInstance*>(reward.Get());
        const auto booster = boosterReward ? boosterReward->GetBooster() : nullptr;
        // Spending comes first, so a booster that can't be spent brings nothing onto the board.
        if (booster && _countedItemInstanceContainer->GetInstance(booster)->TrySpend(boosterReward->GetCount()))
            rewards.push_back(_instantiator->InstantiateObject<ChipBoosterMatch3Reward>(
                booster, Engine::Ref<BaseMatch3RewardPresenter>(_generatingChipsPresenterPrefab)));
    }
    // The list goes over as a whole and in the pack's order, even when it is empty.
    Enqueue(std::move(rewards));
}

}
