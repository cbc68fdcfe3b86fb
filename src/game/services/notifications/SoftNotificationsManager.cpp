/*
 * Decides whether the player may be asked about notifications now and, if so, records the request
 * and passes the trigger's popup on to the notifications system. The date of the last request and
 * their number are synchronised with the save group, so the interval and the limit hold beyond one
 * session.
 */
#include "game/services/notifications/SoftNotificationsManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

namespace Morvane::Game {

REGISTER_TYPE(SoftNotificationsManager);

void SoftNotificationsManager::Describe(Engine::TypeBuilder<SoftNotificationsManager>& type)
{
    type.Field("_requestInterval", &SoftNotificationsManager::_requestInterval)
        .Field("_maxRequestsCount", &SoftNotificationsManager::_maxRequestsCount)
        .Field("_requestsDisplayStartLevel", &SoftNotificationsManager::_requestsDisplayStartLevel);
}

void SoftNotificationsManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_notifications, _levelCompleteChecker, _saveGroup);
}

void SoftNotificationsManager::Init() { _saveGroup->RegisterSynchronizable("SoftNotificationsManager", *this); }

void SoftNotificationsManager::Sync(Core::State& state)
{
    state.Sync("PreviousRequestDate", _previousRequestDate);
    _previousRequestDate = Core::TimeSystem::DrawBack(_previousRequestDate, Core::TimeSystem::GetUtcNow());
    state.Sync("RequestsCount", _requestsCount);
}

bool SoftNotificationsManager::IsSoftAuthorizePossible() const
{
    // All four conditions must hold. The interval has to be exceeded, not just reached, and with a
    // maximum of 3 the counts 0, 1 and 2 still allow a request while 3 ends them. A player who has
    // agreed is not asked again unless notifications are disabled later.
    return _notifications->GetLocalNotificationState() == LocalNotificationsState::Disabled &&
        _levelCompleteChecker->IsLevelCompleted(_requestsDisplayStartLevel) &&
        Core::TimeSystem::GetUtcNow() - _previousRequestDate > _requestInterval && _requestsCount < _maxRequestsCount;
}

Engine::Routine SoftNotificationsManager::RequestAuthorization(Engine::AssetRef<SoftNotificationTrigger> trigger)
{
    if (!IsSoftAuthorizePossible())
        co_return;
    // Date and count change before the wait, so a call made while the popup is still open already
    // meets the new values. A refusal therefore counts as much as a consent.
    _previousRequestDate = Core::TimeSystem::GetUtcNow();
    ++_requestsCount;
    co_await _notifications->RequestAuthorization(trigger->GetSoftNotificationsPopup());
}

}
