/*
 * Offers one reward a day from a queue of weeks. Init ties it to the save and renews the
 * notification provider; after a load the queue and the index are brought in line with the
 * content. DailyRewardPopupRoutine shows the popup if a reward is waiting, and AcquireReward marks
 * the day as used and moves on to the next reward or week. GetCurrent relies on a queue that is
 * not empty, which RefillQueue sees to as long as the pool has weeks.
 */
#include "game/progression/daily/DailyRewardsSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/State.h"
#include "core/state/items/ProductPack.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ExecutionFSMController.h"
#include "game/progression/daily/DailyRewardsNotificationsProvider.h"
#include "game/services/notifications/SoftNotificationsManager.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(DailyRewardsSystem);

void DailyRewardsSystem::Describe(Engine::TypeBuilder<DailyRewardsSystem>& type)
{
    type.Field("_dailyRewardPopUp", &DailyRewardsSystem::_dailyRewardPopUp)
        .Field("_weeklyPresetsPool", &DailyRewardsSystem::_weeklyPresetsPool)
        .Field("_dailyRewardsLocalNotificationData", &DailyRewardsSystem::_dailyRewardsLocalNotificationData)
        .Field("_unlockLevel", &DailyRewardsSystem::_unlockLevel)
        .Field("_softNotificationTrigger", &DailyRewardsSystem::_softNotificationTrigger);
}

void DailyRewardsSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popupSystem, _saveGroup, _notifications, _levelCompleteChecker, _softNotifications, _story);
}

void DailyRewardsSystem::Init()
{
    _saveGroup->RegisterSynchronizable("DailyRewardsSystem", *this);
    _saveGroup->Loaded.Add(this, &DailyRewardsSystem::OnSaveGroupLoaded);
    // The provider holds its own data and may still be registered from an earlier visit, so the
    // old one goes first.
    _notifications->UnRegisterProvider(DailyRewardsNotificationsProvider::Id);
    _notifications->RegisterProvider(std::make_shared<DailyRewardsNotificationsProvider>(
        _dailyRewardsLocalNotificationData, _unlockLevel, _levelCompleteChecker));
}

void DailyRewardsSystem::Sync(Core::State& state)
{
    state.Sync("rewardsProgress", _currentRewardIndex);
    _day.Sync(state, "previousDateTime");
    state.Sync("presetsGuidsQueue", _presetsGuidsQueue);
}

/// The window may have stood open through the night.
void DailyRewardsSystem::OnApplicationFocused(bool isFocused)
{
    // Nothing is sent while there is no episode to receive it.
    if (const auto episode = _story->GetExecution(); isFocused && IsRewardWaiting() && episode)
        episode->SendEvent("NewDay");
}

/// The content may have changed since the game was saved.
void DailyRewardsSystem::OnSaveGroupLoaded()
{
    // The order matters: unknown weeks go first, the refill then provides a current week, and only
    // then can the index be checked against its length. Index 6 in a week cut to 5 rewards starts
    // again at 0.
    std::erase_if(_presetsGuidsQueue, [this](const std::string& guid) { return !FindPreset(guid); });
    RefillQueue();
    if (_currentRewardIndex < 0 || _currentRewardIndex >= int(GetCurrent()->GetDailyRewards().size()))
        _currentRewardIndex = 0;
}

const Engine::AssetRef<DailyRewardsPreset>* DailyRewardsSystem::FindPreset(const std::string& guid) const
{
    const auto found = std::ranges::find(_weeklyPresetsPool, guid, [](const auto& each) { return each->GetGuid(); });
    return found == _weeklyPresetsPool.end() ? nullptr : &*found;
}

const Engine::AssetRef<DailyRewardsPreset>& DailyRewardsSystem::GetCurrent() const
{
    // Refers into the pool, not the queue, so it outlasts the erase in AcquireReward.
    return *FindPreset(_presetsGuidsQueue.at(0)); // none when the content is broken
}

void DailyRewardsSystem::AcquireReward()
{
    _day.Begin();
    // In a week of 7, index 5 becomes 6 and stays; 6 becomes 7 and leads to the next week.
    if (++_currentRewardIndex < int(GetCurrent()->GetDailyRewards().size()))
        return;
    _currentRewardIndex = 0;
    _presetsGuidsQueue.erase(_presetsGuidsQueue.begin());
    RefillQueue();
}

/// A last week that is still to come stays in front, so that no week comes twice in a row. The last one of the pool is
/// never drawn before the others are.
void DailyRewardsSystem::RefillQueue()
{
    if (_presetsGuidsQueue.size() > 1)
        return;
    std::vector<std::string> left;
    // With A, B and C in the pool and only C still queued, A and B are added behind it.
    for (const auto& preset : _weeklyPresetsPool)
        if (std::ranges::find(_presetsGuidsQueue, preset->GetGuid()) == _presetsGuidsQueue.end())
            left.push_back(preset->GetGuid());
    while (!left.empty()) {
        const auto drawn = left.begin() + Engine::Random::Range(0, int(left.size()) - 1);
        _presetsGuidsQueue.push_back(*drawn);
        left.erase(drawn);
    }
}

bool DailyRewardsSystem::IsRewardWaiting() const
{
    return _levelCompleteChecker->IsLevelCompleted(_unlockLevel) && CanGetReward();
}

Engine::Routine DailyRewardsSystem::DailyRewardPopupRoutine()
{
    if (!IsRewardWaiting())
        co_return;
    co_await _popupSystem->ShowPopupWaitUntilHidden(_dailyRewardPopUp);
    // Asked after the popup has closed, and not at all when no reward was waiting.
    co_await _softNotifications->RequestAuthorization(_softNotificationTrigger);
}

}
