/*
 * Runs the level's clock from StartTimer until the time is used up, then raises TimerEnded once
 * for that run. Pausing leaves updates on and merely skips the subtraction, so the rest is kept
 * exactly.
 */
#include "match3/levels/completion/timer/LevelDurationTimer.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/LevelDurationContainer.h"

#include <cmath>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationTimer);

void LevelDurationTimer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_durationContainer);
}

void LevelDurationTimer::Init()
{
    // Copied once: a duration set after this does not reach the timer, not even on a restart.
    _currentLevelDuration = _durationContainer->GetCurrentLevelDuration();
    _restTime = Engine::TimeSpan::FromSeconds(_currentLevelDuration);
}

// With 29.2 seconds left it gives 30.
int LevelDurationTimer::GetRestSeconds() const { return int(std::ceil(_restTime.GetTotalSeconds())); }

void LevelDurationTimer::StartTimer()
{
    _restTime = Engine::TimeSpan::FromSeconds(_currentLevelDuration);
    _isRunning = true;
    _isPaused = false;
    SetEnabled(true);
    TimerStarted.Raise();
}

bool LevelDurationTimer::TryPause()
{
    if (!_isRunning || _isPaused)
        return false;
    _isPaused = true;
    return true;
}

bool LevelDurationTimer::TryContinue()
{
    if (!_isRunning || !_isPaused)
        return false;
    _isPaused = false;
    return true;
}

void LevelDurationTimer::OnUpdate()
{
    if (!_isRunning) {
        // Updates switch themselves off in the step after the end or after Dispose.
        SetEnabled(false);
        return;
    }
    if (_isPaused || _isAway)
        return;
    _restTime -= Engine::TimeSpan::FromSeconds(Engine::Clock::GetUnscaledDelta());
    if (_restTime > Engine::TimeSpan())
        return;
    // Cleared before the event, so that a handler which calls StartTimer keeps its new run.
    _isRunning = false;
    TimerEnded.Raise();
}

}
