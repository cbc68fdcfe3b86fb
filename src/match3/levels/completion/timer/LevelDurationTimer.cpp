#include "match3/levels/completion/timer/LevelDurationTimer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/LevelDurationContainer.h"

#include <cmath>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationTimer);

void LevelDurationTimer::InjectDependencies(Core::DependencyContainer& container)
{
    _durationContainer = container.Resolve<LevelDurationContainer>();
}

void LevelDurationTimer::Init()
{
    _currentLevelDuration = _durationContainer->GetCurrentLevelDuration();
    _restTime = Engine::TimeSpan::FromSeconds(_currentLevelDuration);
}

int LevelDurationTimer::GetRestSeconds() const { return int(std::ceil(_restTime.GetTotalSeconds())); }

void LevelDurationTimer::StartTimer()
{
    _endTime = Core::TimeSystem::GetUtcNow() + Engine::TimeSpan::FromSeconds(_currentLevelDuration);
    _isPaused = false;
    SetEnabled(true);
    TimerStarted.Raise();
}

bool LevelDurationTimer::TryPause()
{
    if (!_endTime || _isPaused)
        return false;
    _isPaused = true;
    _restTime = *_endTime - Core::TimeSystem::GetUtcNow();
    return true;
}

bool LevelDurationTimer::TryContinue()
{
    if (!_endTime || !_isPaused)
        return false;
    _isPaused = false;
    _endTime = Core::TimeSystem::GetUtcNow() + _restTime;
    return true;
}

void LevelDurationTimer::OnFixedUpdate()
{
    if (!_endTime) {
        SetEnabled(false);
        return;
    }
    if (_isPaused)
        return;
    _restTime = *_endTime - Core::TimeSystem::GetUtcNow();
    if (_restTime > Engine::TimeSpan())
        return;
    _endTime.reset();
    TimerEnded.Raise();
}

}
