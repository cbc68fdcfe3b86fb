/*
 * Keeps a list of reward producers and works through it in a routine, called the pass here.
 * Producers come in through Enqueue, while IRewardProducing lets outside code switch production on
 * and off. The stabilization system and its order are there for waiting until the board is at
 * rest.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "match3/board/BoardOrders.h"
#include "match3/levels/IRewardProducing.h"

#include <vector>

namespace Morvane::Match3 {

class BaseMatch3RewardProducer;
class FieldStabilizationSystem;

/// Gives the producers their turns, one after another. Those that find no room on the board try again whenever it has
/// settled.
class Match3RewardProductionQueue final : public Core::BaseBehaviour,
                                          public IRewardProducing,
                                          public Core::IInjectable,
                                          public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<Match3RewardProductionQueue>& type);

    void Enqueue(BaseMatch3RewardProducer& producer);
    void SetProducing(bool isProducing) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    // Enabling asks for a pass by itself, with no need for a further Enqueue.
    void OnEnabled() override { StartPass(); }

    void StartPass();
    Engine::Routine RunPass();

    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<FieldStabilizationSystem> _stabilizationSystem;
    std::vector<Engine::Ref<BaseMatch3RewardProducer>> _producers;
    // Kept so that the running pass can still be reached after it was started.
    Engine::RoutineHandle _pass;
};

}
