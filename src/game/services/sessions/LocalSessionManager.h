#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/DateTime.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
}

namespace Morvane::Game {

/// Divides the player's time into sessions for the analytics. One begins when he plays, and ends when he leaves the
/// window or hasn't touched anything for a while.
class LocalSessionManager final : public Core::BaseBehaviour,
                                  public Core::IInjectable,
                                  public Core::IInitable,
                                  public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<LocalSessionManager>& type);

    /// Of the present session; all zeros before the first one.
    const std::string& GetGuid() const { return _guid; }
    /// In all runs of the game, with the present one.
    int GetSessionAmount() const { return _sessionAmount; }
    /// In seconds; begins anew after each full day.
    float GetSessionDuration() const;

    Engine::Event<> SessionStart;
    /// A second time for the same session when the player leaves after it has run out.
    Engine::Event<> SessionEnds;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnEnabled() override { StartChecking(); }
    void OnApplicationFocused(bool isFocused) override;

    void OnPointerPressed();
    void StartChecking();
    Engine::Routine Check();
    void BeginSession();
    void EndSession();
    bool IsLevelKnown() const;

    Engine::TimeSpan _sessionExpiredTime; ///< without a touch

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Match3::ICurrentLevelInfoProvider> _currentLevel;
    std::string _guid = "00000000-0000-0000-0000-000000000000";
    int _sessionAmount = 0;
    bool _hasTouched = false;
    Engine::DateTime _sessionStartTime;
    Engine::DateTime _sessionNextExpiredTime;
    Engine::RoutineHandle _checking;
};

}
