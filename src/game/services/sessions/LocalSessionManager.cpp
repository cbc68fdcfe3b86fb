/*
 * Cuts the playing time into sessions with a coroutine that waits in turn for a known level, for
 * the touch deadline to pass and for the next touch. Each press moves the deadline that the
 * coroutine polls, while losing the focus stops the coroutine and ends the session at once. Only
 * the number of sessions goes into the save; the guid and the times live in memory.
 */
#include "game/services/sessions/LocalSessionManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/Guid.h"
#include "engine/TypeBuilder.h"
#include "engine/input/Pointers.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

namespace Morvane::Game {

REGISTER_TYPE(LocalSessionManager);

void LocalSessionManager::Describe(Engine::TypeBuilder<LocalSessionManager>& type)
{
    type.Field("_sessionExpiredTime", &LocalSessionManager::_sessionExpiredTime);
}

void LocalSessionManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_currentLevel, _saveGroup);
}

void LocalSessionManager::Init()
{
    _saveGroup->RegisterSynchronizable("LocalSessionManager", *this);
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(this, &LocalSessionManager::OnPointerPressed);
}

void LocalSessionManager::Sync(Core::State& state) { state.Sync("SessionAmount", _sessionAmount); }

float LocalSessionManager::GetSessionDuration() const
{
    const auto duration = Core::TimeSystem::GetUtcNow() - _sessionStartTime;
    // What is left after whole days: 25 hours give 3600 seconds.
    return float(Engine::TimeSpan(duration.GetTicks() % Engine::TimeSpan::TicksPerDay).GetTotalSeconds());
}

void LocalSessionManager::OnPointerPressed()
{
    _hasTouched = true;
    _sessionNextExpiredTime = Core::TimeSystem::GetUtcNow() + _sessionExpiredTime;
}

void LocalSessionManager::OnApplicationFocused(bool isFocused)
{
    if (isFocused) {
        StartChecking();
        return;
    }
    // The routine is stopped, not paused. On return it runs from its top, so even a short absence
    // leads to a new session with a new guid.
    Stop(_checking);
    EndSession();
}

void LocalSessionManager::StartChecking()
{
    // Enabling and regaining the focus both lead here, and a second loop would count sessions
    // twice.
    if (!_checking.IsRunning())
        _checking = Start(Check());
}

Engine::Routine LocalSessionManager::Check()
{
    while (true) {
        co_await Engine::Until([this] { return IsLevelKnown(); });
        BeginSession();
        co_await Engine::Until([this] { return Core::TimeSystem::GetUtcNow() > _sessionNextExpiredTime; });
        EndSession();
        // Cleared only now, so that touches from the session that ran out don't begin the next
        // one.
        _hasTouched = false;
        co_await Engine::Until([this] { return _hasTouched; });
    }
}

void LocalSessionManager::BeginSession()
{
    _sessionStartTime = Core::TimeSystem::GetUtcNow();
    _sessionNextExpiredTime = _sessionStartTime + _sessionExpiredTime;
    ++_sessionAmount;
    _guid = Engine::MakeGuid();
    // Raised last, so that listeners already read the new guid and count.
    SessionStart.Raise();
}

void LocalSessionManager::EndSession()
{
    if (IsLevelKnown())
        SessionEnds.Raise();
}

bool LocalSessionManager::IsLevelKnown() const { return bool(_currentLevel->GetCurrentLevelInfo()); }

}
