/*
 * Keeps a saved list of active steps and, as a provider of notifications, looks up the configured
 * message for each of them. Other code adds and removes steps as they begin and end. The manager
 * joins the notifications system when the save group reports that it has loaded and leaves it in
 * Dispose; in between, the system calls Provide when the player leaves the game.
 */
#include "game/services/notifications/OnBoardingLocalNotificationsManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/AssetSynchronizer.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(OnBoardingLocalNotificationsManager);

void OnBoardingLocalNotificationsManager::Describe(Engine::TypeBuilder<OnBoardingLocalNotificationsManager>& type)
{
    type.Field("_onBoardingLocalNotificationStepIdContainer",
            &OnBoardingLocalNotificationsManager::_onBoardingLocalNotificationStepIdContainer)
        .Field(
            "_onBoardingLocalNotificationData", &OnBoardingLocalNotificationsManager::_onBoardingLocalNotificationData);
}

void OnBoardingLocalNotificationsManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_notifications, _saveGroup);
}

void OnBoardingLocalNotificationsManager::Init()
{
    _saveGroup->RegisterSynchronizable("OnBoardingLocalNotificationsManager", *this);
    _saveGroup->Loaded.Add(this, &OnBoardingLocalNotificationsManager::OnSaveGroupLoaded);
}

void OnBoardingLocalNotificationsManager::Dispose()
{
    // Without injection there is no system to leave, and nothing was registered either.
    if (_notifications)
        _notifications->UnRegisterProvider(GetId());
}

void OnBoardingLocalNotificationsManager::Sync(Core::State& state)
{
    Core::AssetSynchronizer<OnBoardingLocalNotificationStepId> byGuid(*_onBoardingLocalNotificationStepIdContainer);
    state.Sync("activeOnBoardingLocalNotificationStepId", _activeOnBoardingLocalNotificationStepId, byGuid);
}

/// The notifications share this component without owning it: it takes itself out before it goes.
void OnBoardingLocalNotificationsManager::OnSaveGroupLoaded()
{
    // Registering an id that is taken throws, so a repeated load first has to remove the entry of
    // the one before. On the first load there is none of its own to remove.
    _notifications->UnRegisterProvider(GetId());
    // A shared pointer with an empty owner points to this component but counts no references, so
    // dropping it never deletes the component. It does not keep the component alive either, which
    // is why Dispose must unregister it.
    _notifications->RegisterProvider({ std::shared_ptr<void>(), this });
}

void OnBoardingLocalNotificationsManager::AddLocalNotificationStepIds(const StepIds& ids)
{
    // A step that is already active moves to the end instead of being listed twice: with A and B
    // active, adding A and C gives B, A, C.
    RemoveLocalNotificationStepIds(ids);
    std::ranges::copy(ids, std::back_inserter(_activeOnBoardingLocalNotificationStepId));
}

void OnBoardingLocalNotificationsManager::RemoveLocalNotificationStepIds(const StepIds& ids)
{
    std::erase_if(_activeOnBoardingLocalNotificationStepId,
        [&](const auto& active) { return std::ranges::find(ids, active) != ids.end(); });
}

std::vector<LocalNotificationData> OnBoardingLocalNotificationsManager::Provide()
{
    std::vector<LocalNotificationData> notifications;
    // A step without a configured message is logged and passed over, and the remaining steps still
    // give theirs.
    for (const auto& id : _activeOnBoardingLocalNotificationStepId)
        if (const auto* notification = _onBoardingLocalNotificationData.Find(id))
            notifications.push_back(*notification);
        else
            Engine::Log::Error("There is no notification for the step " + id->GetName(), this);
    return notifications;
}

}
