/*
 * Brackets reward production with the step's own life: off in Init, on in OnEnter, off in Dispose.
 * Init has to run before the step is entered, or it would undo what OnEnter has done.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Match3 {

class IRewardProducing;

/// No rewards come onto the board before this step.
class RewardProduceQueueActivator final : public Engine::FsmStep,
                                          public Core::IInjectable,
                                          public Core::IInitable,
                                          public Core::IDisposable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnter() override;

    Engine::Ref<IRewardProducing> _rewards;
};

}
