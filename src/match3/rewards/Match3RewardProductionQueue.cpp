/*
 * Gives waiting producers their turn, one after another. Enqueue starts a pass, which lets each
 * producer with enough room finish before the next is asked. Those still waiting are tried again
 * through a stabilization handler.
 */
#include "match3/rewards/Match3RewardProductionQueue.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ListUtils.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rewards/BaseMatch3RewardProducer.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(Match3RewardProductionQueue);

void Match3RewardProductionQueue::Describe(Engine::TypeBuilder<Match3RewardProductionQueue>& type)
{
    type.Field("_stabilizationOrder", &Match3RewardProductionQueue::_stabilizationOrder);
}

void Match3RewardProductionQueue::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_stabilizationSystem);
}

void Match3RewardProductionQueue::Dispose()
{
    _producers.clear();
    Stop(_pass);
}

void Match3RewardProductionQueue::SetProducing(bool isProducing) { GetObject().SetActive(isProducing); }

void Match3RewardProductionQueue::Enqueue(BaseMatch3RewardProducer& producer)
{
    Core::ListUtils::AddUnique(_producers, &producer);
    StartPass();
}

void Match3RewardProductionQueue::StartPass()
{
    // Only one pass runs at a time. A producer that joins meanwhile stays in the list for a later
    // one.
    if (!_producers.empty() && !_pass.IsRunning() && IsActiveAndEnabled())
        _pass = Start(RunPass());
}

Engine::Routine Match3RewardProductionQueue::RunPass()
{
    // Producers that enqueue within the same frame are thus sorted together, whichever came first.
    co_await Engine::NextFrame();
    std::ranges::stable_sort(_producers, {}, [](const auto& producer) { return producer->GetType(); });
    // The loop needs a copy, as the list can change while a producer is awaited.
    for (const auto& producer : std::vector(_producers))
        if (producer->CanProduce())
            co_await producer->Produce();
    std::erase_if(_producers, [](const auto& producer) { return !producer->IsActive(); });
    // Removed before it is added again, so repeated passes don't pile up handlers.
    _stabilizationSystem->RemoveStabilizationHandler({ this, &Match3RewardProductionQueue::StartPass });
    if (!_producers.empty())
        _stabilizationSystem->AddStabilizationHandler(
            { this, &Match3RewardProductionQueue::StartPass }, _stabilizationOrder);
}

}
