#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "engine/Routine.h"
#include "match3/rewards/Match3Reward.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class Match3RewardProductionQueue;

/// In the order in which they get their turn.
enum class Match3RewardProducerType { EquippedBoostersRewardProducer, OutOfMovesRewardProducer };

/// Brings rewards of one source onto the board, all at once, as soon as there is room for all of them.
class BaseMatch3RewardProducer : public Core::BaseBehaviour,
                                 public Core::IInjectable,
                                 public Core::IDisposable,
                                 public Core::IObjectLifetimeOrderProvider {
public:
    using Rewards = std::vector<std::shared_ptr<Match3Reward>>;

    virtual Match3RewardProducerType GetType() const = 0;
    /// Some rewards are waiting.
    bool IsActive() const { return !_rewards.empty(); }
    bool CanProduce();
    /// Ends when all rewards have been received.
    Engine::Routine Produce();

    /// Its rewards go before the views that hold them up, so that none is given when the level closes.
    Core::LifetimeOrder GetOrder() const override { return Core::LifetimeOrder::EndsBeforeOthers; }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    /// They join those that wait already.
    void Enqueue(Rewards rewards);
    /// Shows it on its way.
    void Present(Match3Reward& reward, Core::Hold& giving);
    /// The rewards are on their way.
    virtual void OnGiven() { }

    Engine::Ref<Core::Instantiator> _instantiator;

private:
    void OnReceived() { --_givingCount; }

    Engine::Ref<Match3RewardProductionQueue> _productionQueue;
    Rewards _rewards;
    Rewards _givenRewards; ///< until all of them have been received
    size_t _givingCount = 0;
};

}
