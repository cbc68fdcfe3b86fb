/*
 * Copies the intervals at each start of the timer and works the copy off from its end, until it is
 * empty or the time is up. A restart therefore brings all reminders again.
 */
#include "match3/levels/completion/timer/TimerRemindInvoker.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "match3/levels/completion/timer/LevelDurationTimer.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(TimerRemindInvoker);

void TimerRemindInvoker::Describe(Engine::TypeBuilder<TimerRemindInvoker>& type)
{
    type.Field("_remindingIntervals", &TimerRemindInvoker::_remindingIntervals);
}

void TimerRemindInvoker::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_timer); }

void TimerRemindInvoker::Init()
{
    _timer->TimerStarted.Add(this, &TimerRemindInvoker::OnTimerStarted);
    _timer->TimerEnded.Add(this, &TimerRemindInvoker::OnTimerEnded);
    SetEnabled(false);
}

void TimerRemindInvoker::OnTimerStarted()
{
    _pending = _remindingIntervals;
    // With a duration of 60, intervals of 90, 10 and 30 leave 10 and 30; one of exactly 60 would
    // stay.
    std::erase_if(_pending, [this](int seconds) { return float(seconds) > _timer->GetCurrentLevelDuration(); });
    // Ascending, so the longest rest, which is due first, is at the back.
    std::ranges::sort(_pending);
    SetEnabled(true);
}

void TimerRemindInvoker::OnFixedUpdate()
{
    if (_pending.empty()) {
        SetEnabled(false);
        return;
    }
    const int next = _pending.back();
    // An interval of 30 is not due at 30.4 seconds, which round up to 31.
    if (next < _timer->GetRestSeconds() || RemindInvoked.IsEmpty())
        return;
    // Removed before the event: a handler may restart the timer and refill the list.
    _pending.pop_back();
    RemindInvoked.Raise(next);
}

}
