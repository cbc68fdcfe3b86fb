/*
 * Turns delays counted from tomorrow's beginning into delays counted from now, once the unlock
 * level is won.
 */
#include "game/progression/daily/DailyRewardsNotificationsProvider.h"

#include "core/app/services/TimeSystem.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

namespace Morvane::Game {

DailyRewardsNotificationsProvider::DailyRewardsNotificationsProvider(std::vector<LocalNotificationData> notifications,
    Match3::LevelReference unlockLevel, Engine::Ref<Match3::LevelCompleteChecker> levelCompleteChecker)
    : _notifications(std::move(notifications))
    , _unlockLevel(std::move(unlockLevel))
    , _levelCompleteChecker(std::move(levelCompleteChecker))
{
}

std::vector<LocalNotificationData> DailyRewardsNotificationsProvider::Provide()
{
    if (!_levelCompleteChecker->IsLevelCompleted(_unlockLevel))
        return {};
    const auto tomorrow = Core::TimeSystem::GetToday() + Engine::TimeSpan::FromDays(1);
    // A copy is shifted, or the shifts would add up from call to call. At 22:00 tomorrow is 2
    // hours away, so a delay of 10 hours becomes 12.
    auto notifications = _notifications;
    for (auto& notification : notifications)
        notification.TriggerIn += tomorrow - Core::TimeSystem::GetNow();
    return notifications;
}

}
