/*
 * Records the UTC time at which the game was last paused or quit, and keeps it in the save group
 * so that a later run can tell how long the player was away.
 */
#include "core/app/services/ExitGameTimeTracker.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "core/state/State.h"
#include "core/state/SynchronizationExtensions.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(ExitGameTimeTracker);

void ExitGameTimeTracker::InjectDependencies(DependencyContainer& container) { container.Resolve(_saveGroup); }

void ExitGameTimeTracker::Init() { _saveGroup->RegisterSynchronizable("ExitGameTimeTracker", *this); }

void ExitGameTimeTracker::Sync(State& state)
{
    SyncDateTime(state, "ExitTime", _exitTime, Engine::DateTimeKind::Utc);
    // A date ahead of the clock is drawn back to the present: 12:00 read at 11:00 becomes 11:00,
    // so the interval does not start out negative.
    _exitTime = TimeSystem::DrawBack(_exitTime, TimeSystem::GetUtcNow());
}

Engine::TimeSpan ExitGameTimeTracker::GetExitTimeInterval() const
{
    // The zero date means that no exit is known; subtracting it would give an interval of some two
    // thousand years.
    return _exitTime == Engine::DateTime() ? Engine::TimeSpan() : TimeSystem::GetUtcNow() - _exitTime;
}

void ExitGameTimeTracker::OnWake()
{
    if (_exitTime == Engine::DateTime())
        _exitTime = TimeSystem::GetUtcNow();
}

void ExitGameTimeTracker::OnApplicationPaused(bool isPaused)
{
    if (isPaused)
        _exitTime = TimeSystem::GetUtcNow();
}

void ExitGameTimeTracker::OnApplicationQuitting() { _exitTime = TimeSystem::GetUtcNow(); }

}
