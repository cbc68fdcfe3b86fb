#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/DateTime.h"
#include "engine/Event.h"
#include "match3/levels/ILevelTimer.h"

namespace Morvane::Match3 {

class LevelDurationContainer;

/// Counts the level's time down while it is played, from the player's first move: in real seconds, however fast the
/// game runs.
class LevelDurationTimer final : public Core::BaseBehaviour,
                                 public ILevelTimer,
                                 public Core::IInjectable,
                                 public Core::IInitable,
                                 public Core::IDisposable {
public:
    /// With the whole time, also when it runs already.
    void StartTimer() override;
    // Both give whether that changed anything.
    bool TryPause();
    bool TryContinue();

    bool IsPaused() const { return _isPaused; }
    float GetCurrentLevelDuration() const { return float(_currentLevelDuration); }
    /// Rounded up.
    int GetRestSeconds() const;

    Engine::Event<> TimerStarted;
    Engine::Event<> TimerEnded;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override { _isRunning = false; }
    void OnUpdate() override;
    void OnApplicationPaused(bool isPaused) override { _isAway = isPaused; }

    Engine::Ref<LevelDurationContainer> _durationContainer;
    Engine::TimeSpan _restTime;
    int _currentLevelDuration = 0;
    bool _isRunning = false; ///< also in a pause
    bool _isPaused = false;
    bool _isAway = false; ///< nobody sees the game
};

}
