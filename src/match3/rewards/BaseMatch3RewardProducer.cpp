/*
 * Collects the rewards of one source and gives them together. Enqueue reports to the production
 * queue, which asks CanProduce and then runs Produce. Each reward given raises Receiving, which
 * leads to Present, and later Received, which counts down the wait.
 */
#include "match3/rewards/BaseMatch3RewardProducer.h"

#include "core/app/di/Instantiator.h"
#include "match3/rewards/BaseMatch3RewardPresenter.h"
#include "match3/rewards/Match3RewardProductionQueue.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Morvane::Match3 {

void BaseMatch3RewardProducer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _productionQueue);
}

void BaseMatch3RewardProducer::Dispose()
{
    _rewards.clear();
    _givenRewards.clear();
}

void BaseMatch3RewardProducer::Enqueue(Rewards rewards)
{
    std::ranges::move(rewards, std::back_inserter(_rewards));
    if (IsActive())
        _productionQueue->Enqueue(*this);
}

bool BaseMatch3RewardProducer::CanProduce()
{
    Match3Reward::Cells takenCells;
    // The rewards share takenCells, so each one must find room beside those asked before it.
    return IsActive() &&
        std::ranges::all_of(_rewards, [&](const auto& reward) { return reward->TryPrepare(takenCells); });
}

Engine::Routine BaseMatch3RewardProducer::Produce()
{
    _givenRewards = std::exchange(_rewards, {});
    // The count is set before the first Give, as a reward that nobody holds up may be received
    // within Give itself. With 3 rewards the wait ends when 3 has fallen to 0.
    _givingCount = _givenRewards.size();
    for (const auto& reward : Rewards(_givenRewards)) {
        reward->Receiving.Add(this, &BaseMatch3RewardProducer::Present);
        reward->Received.Add(this, &BaseMatch3RewardProducer::OnReceived);
        reward->Give();
    }
    OnGiven();
    co_await Engine::Until([this] { return _givingCount == 0; });
    _givenRewards.clear();
}

void BaseMatch3RewardProducer::Present(Match3Reward& reward, Core::Hold& giving)
{
    if (const auto prefab = reward.GetPresenterPrefab())
        _instantiator->Instantiate(prefab)->PresentGiveaway(reward, giving);
}

}
