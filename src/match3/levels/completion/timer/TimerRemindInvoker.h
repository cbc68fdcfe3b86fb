#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Match3 {

class LevelDurationTimer;

/// Speaks up when only so many seconds are left.
class TimerRemindInvoker final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<TimerRemindInvoker>& type);

    /// For the next start of the timer.
    void SetIntervals(std::vector<int> seconds) { _remindingIntervals = std::move(seconds); }
    /// Once for each interval, one in a step at most. It waits for somebody who listens.
    Engine::Event<int /*seconds*/> RemindInvoked;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnFixedUpdate() override;
    void OnTimerStarted();
    void OnTimerEnded() { SetEnabled(false); }

    std::vector<int> _remindingIntervals;

    Engine::Ref<LevelDurationTimer> _timer;
    std::vector<int> _pending; ///< the next one last
};

}
