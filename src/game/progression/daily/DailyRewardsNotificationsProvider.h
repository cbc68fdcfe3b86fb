#pragma once

#include "engine/Ref.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Match3 {
class LevelCompleteChecker;
}

namespace Morvane::Game {

/// Calls the player to tomorrow's reward, also after he has left the home for a level.
class DailyRewardsNotificationsProvider final : public ILocalNotificationProvider {
public:
    static constexpr const char* Id = "DailyRewardsSystem";

    /// Nobody is called before he has won that level. The delays count from tomorrow's beginning.
    DailyRewardsNotificationsProvider(std::vector<LocalNotificationData> notifications,
        Match3::LevelReference unlockLevel, Engine::Ref<Match3::LevelCompleteChecker> levelCompleteChecker);

    std::string GetId() const override { return Id; }
    std::vector<LocalNotificationData> Provide() override;

private:
    const std::vector<LocalNotificationData> _notifications;
    const Match3::LevelReference _unlockLevel;
    const Engine::Ref<Match3::LevelCompleteChecker> _levelCompleteChecker;
};

}
