/*
 * Declares an activity condition that asks the system of the daily tasks on each call and keeps no
 * answer of its own.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"

namespace Morvane::Game {

class DailyTasksSystem;

/// While a reward of a daily task waits for the player.
class DailyTaskButtonNotification final : public Core::BaseBehaviour,
                                          public Core::IActivityCondition,
                                          public Core::IInjectable,
                                          public Core::IInitable {
public:
    bool ShouldBeActive() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    // Set by injection and used by both Init and ShouldBeActive, so injection has to come before
    // either.
    Engine::Ref<DailyTasksSystem> _dailyTasksSystem;
};

}
