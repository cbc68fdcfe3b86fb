#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Game {

class DailyRewardsSystem;

/// Gives the player his reward of the day, if there is one.
class DailyRewardsExecutionAction final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<DailyRewardsSystem> _dailyRewardsSystem;
};

}
