/*
 * Stands between an event raised in code and one wired in content, and keeps no state of its own.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Match3 {

class TimerRemindInvoker;

/// Lets content react to the timer's reminders.
class TimerRemindHandler final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<TimerRemindHandler>& type);

    // Carries no argument: the seconds that the invoker gives are dropped.
    Engine::WiredEvent<> RemindHandled;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnRemindInvoked() { RemindHandled.Raise(); }

    // Must be resolved before Init, which subscribes to it unchecked.
    Engine::Ref<TimerRemindInvoker> _timerRemindInvoker;
};

}
