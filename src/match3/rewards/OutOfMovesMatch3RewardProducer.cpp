/*
 * Turns the contents of a product pack into level rewards in two ways. Moves are given immediately
 * while the pack is being read, past the queue. Boosters are first spent from the player's items,
 * then gathered and enqueued together as rewards that place chips on the board.
 */
#include "match3/rewards/OutOfMovesMatch3RewardProducer.h"

#include "core/app/di/Instantiator.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"
#include "match3/rewards/ChipBoosterMatch3Reward.h"
#include "match3/rewards/GeneratingChipMatch3RewardPresenter.h"
#include "match3/rewards/LevelFailureMovesReward.h"
#include "match3/rewards/MovesMatch3Reward.h"
#include "match3/rewards/MovesMatch3RewardPresenter.h"
#include "match3/specials/boosters/LevelFailureBoosterReward.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OutOfMovesMatch3RewardProducer);

void OutOfMovesMatch3RewardProducer::Describe(Engine::TypeBuilder<OutOfMovesMatch3RewardProducer>& type)
{
    type.Field("_generatingChipsPresenterPrefab", &OutOfMovesMatch3RewardProducer::_generatingChipsPresenterPrefab)
        .Field("_movesPresenterPrefab", &OutOfMovesMatch3RewardProducer::_movesPresenterPrefab);
}

void OutOfMovesMatch3RewardProducer::InjectDependencies(Core::DependencyContainer& container)
{
    // The override replaces the base version, so without this call whatever the base resolves
    // would stay unset.
    BaseMatch3RewardProducer::InjectDependencies(container);
    container.Resolve(_countedItemInstanceContainer);
}

void OutOfMovesMatch3RewardProducer::Activate(const Core::ProductPackInstance& pack)
{
    Rewards rewards;
    for (const auto& reward : pack.GetRewards()) {
        if (const auto* moves = dynamic_cast<const LevelFailureMovesRewardInstance*>(reward.Get()))
            GiveMoves(*moves);
        const auto* boosterReward = dynamic_cast<const LevelFailureBoosterRewardInstance*>(reward.Get());
        const auto booster = boosterReward ? boosterReward->GetBooster() : nullptr;
        // Skips rewards of other kinds, moves among them, as well as booster rewards that name no
        // booster.
        if (!booster)
            continue;
        const auto item = _countedItemInstanceContainer->GetInstance(booster);
        // Spending comes before the reward is made: a booster that can't be paid for from the
        // items never gets onto the board.
        if (!item->TrySpend(boosterReward->GetCount()))
            continue;
        // Called after the spending, so that the count no longer includes what was used.
        item->ShowCount();
        rewards.push_back(_instantiator->InstantiateObject<ChipBoosterMatch3Reward>(
            booster, Engine::Ref<BaseMatch3RewardPresenter>(_generatingChipsPresenterPrefab)));
    }
    Enqueue(std::move(rewards));
}

/// At once: until they are there, the level counts as lost.
void OutOfMovesMatch3RewardProducer::GiveMoves(const LevelFailureMovesRewardInstance& moves)
{
    // Held in a member because the callback the reward hands to GiveLater points to it without
    // owning it.
    _moves = _instantiator->InstantiateObject<MovesMatch3Reward>(
        moves.GetItem(), moves.GetCount(), Engine::Ref<BaseMatch3RewardPresenter>(_movesPresenterPrefab));
    // Added before Give, so that an event raised during that call reaches Present.
    _moves->Receiving.Add(this, &OutOfMovesMatch3RewardProducer::Present);
    _moves->Give();
}

}
