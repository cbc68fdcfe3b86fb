/*
 * Refills a counted item over time. A successful spend starts the countdown, UpdateRestoration
 * pays out the intervals that have ended, and reaching the maximum clears the time.
 */
#include "core/state/items/LivesInstance.h"

#include "core/app/services/TimeSystem.h"
#include "core/state/State.h"

#include <algorithm>

namespace Morvane::Core {

void LivesInstance::InjectDependencies(DependencyContainer& container)
{
    CountedItemInstance::InjectDependencies(container);
    CountChanged.Add(this, &LivesInstance::OnCountChanged);
}

void LivesInstance::Sync(State& state)
{
    // The count goes first: its change event may clear _restoreTime, which would wipe a time
    // loaded earlier.
    CountedItemInstance::Sync(state);
    state.Sync("restoreTime", _restoreTime);
}

bool LivesInstance::TrySpend(int quantity)
{
    if (!CountedItemInstance::TrySpend(quantity))
        return false;
    StartRestoring(TimeSystem::GetUtcNow());
    return true;
}

void LivesInstance::StartRestoring(Engine::DateTime spendTime)
{
    // A default time means that no countdown runs; further spending does not restart one.
    if (_restoreTime == Engine::DateTime())
        _restoreTime = spendTime + _lives->GetRestoreInterval();
}

Engine::TimeSpan LivesInstance::GetTimeToRestore()
{
    return IsFull() ? Engine::TimeSpan() : _restoreTime - TimeSystem::GetUtcNow();
}

void LivesInstance::OnCountChanged()
{
    if (IsFull())
        _restoreTime = {};
}

void LivesInstance::UpdateRestoration()
{
    if (IsFull()) {
        _restoreTime = {};
        return;
    }
    const int64_t missing = GetItem().GetMaxCount() - GetCount();
    // Capped before multiplying. With 3 missing, 4 intervals ended and 2 per interval, 3 are
    // received.
    const int64_t ended = std::min(TakeEndedIntervals(), missing);
    if (ended > 0)
        TryReceive(int(std::min(ended * _lives->GetRestoreCount(), missing)));
    RestoreUpdated.Raise();
}

int64_t LivesInstance::TakeEndedIntervals()
{
    const Engine::DateTime now = TimeSystem::GetUtcNow();
    // At least a second, so the division below never meets zero.
    const int64_t interval = std::max(_lives->GetRestoreInterval().GetTicks(), Engine::TimeSpan::TicksPerSecond);
    _restoreTime = TimeSystem::DrawBack(_restoreTime, now, Engine::TimeSpan(interval));
    if (now < _restoreTime)
        return 0;
    // Due at 10:00 with 30 minutes each, 10:45 gives 2 and the next is due at 11:00.
    const int64_t ended = (now - _restoreTime).GetTicks() / interval + 1;
    _restoreTime += Engine::TimeSpan(ended * interval);
    return ended;
}

}
