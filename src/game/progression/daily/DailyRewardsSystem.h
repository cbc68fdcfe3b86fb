#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/ISynchronizable.h"
#include "engine/Routine.h"
#include "game/progression/daily/DailyRewardsPreset.h"
#include "game/progression/daily/GivenDay.h"
#include "game/services/notifications/LocalNotificationData.h"
#include "game/services/notifications/SoftNotificationTrigger.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Core {
class PopupSystem;
class SaveGroup;
}

namespace Morvane::Match3 {
class LevelCompleteChecker;
}

namespace Morvane::Game {

class ExecutionFSMController;
class ILocalNotificationsSystem;
class SoftNotificationsManager;

/// Has a reward for the player on each day on which he comes home. Weeks of them follow each other in an order that is
/// drawn anew now and then; a day on which he stays away is not lost.
class DailyRewardsSystem final : public Core::BaseBehaviour,
                                 public Core::IInjectable,
                                 public Core::IInitable,
                                 public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<DailyRewardsSystem>& type);

    /// The present week.
    const Engine::AssetRef<DailyRewardsPreset>& GetCurrent() const;
    /// The day of the week that comes next, from 0.
    int GetCurrentRewardIndex() const { return _currentRewardIndex; }

    /// Once a day. A clock that was set back gives nothing.
    bool CanGetReward() const { return _day.IsOver(); }
    /// Notes that the player has his reward of today: to be called before he is given anything.
    void AcquireReward();

    /// Shows the popup with the reward when there is one, and lasts until the player is done with it.
    Engine::Routine DailyRewardPopupRoutine();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnApplicationFocused(bool isFocused) override;

    void OnSaveGroupLoaded();
    bool IsRewardWaiting() const;
    void RefillQueue();
    const Engine::AssetRef<DailyRewardsPreset>* FindPreset(const std::string& guid) const;

    Core::SceneReferenceRef _dailyRewardPopUp;
    std::vector<Engine::AssetRef<DailyRewardsPreset>> _weeklyPresetsPool;
    std::vector<LocalNotificationData> _dailyRewardsLocalNotificationData; ///< delays from tomorrow's beginning
    Match3::LevelReference _unlockLevel;
    Engine::AssetRef<SoftNotificationTrigger> _softNotificationTrigger;

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<ILocalNotificationsSystem> _notifications;
    Engine::Ref<Match3::LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<SoftNotificationsManager> _softNotifications;
    Engine::Ref<ExecutionFSMController> _story;

    int _currentRewardIndex = 0;
    GivenDay _day;
    std::vector<std::string> _presetsGuidsQueue; ///< the present week and those after it
};

}
