/*
 * Handles the messages that call the player back to the game. One pair of steps adds ids to, or
 * removes them from, the manager for the first steps of the game, through a common base. The other
 * steps ask for permission and last as long as the request does, one of them only under a
 * condition.
 */
#include "game/progression/steps/NotificationSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(OnBoardingLocalNotificationsStepStartAction);
REGISTER_TYPE(OnBoardingLocalNotificationsStepCompleteAction);
REGISTER_TYPE(ActivityActionRequestSoftNotifications);
REGISTER_TYPE(ActivityActionRequestSoftNotificationsNoLives);

void OnBoardingLocalNotificationsStepAction::Describe(Engine::TypeBuilder<OnBoardingLocalNotificationsStepAction>& type)
{
    type.Field("_onBoardingLocalNotificationStepId", &OnBoardingLocalNotificationsStepAction::_ids);
}

void OnBoardingLocalNotificationsStepAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_manager);
}

void OnBoardingLocalNotificationsStepAction::OnEnter()
{
    // The derived class decides whether the ids are added or removed; the step then finishes in
    // the same entry, as there is nothing to wait for.
    Change(*_manager, _ids);
    Finish();
}

void ActivityActionRequestSoftNotifications::Describe(Engine::TypeBuilder<ActivityActionRequestSoftNotifications>& type)
{
    type.Field("softNotificationTrigger", &ActivityActionRequestSoftNotifications::_softNotificationTrigger);
}

void ActivityActionRequestSoftNotifications::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_softNotifications);
}

void ActivityActionRequestSoftNotificationsNoLives::Describe(
    Engine::TypeBuilder<ActivityActionRequestSoftNotificationsNoLives>& type)
{
    type.Field("softNotificationTrigger", &ActivityActionRequestSoftNotificationsNoLives::_softNotificationTrigger)
        .Field("_lives", &ActivityActionRequestSoftNotificationsNoLives::_lives);
}

void ActivityActionRequestSoftNotificationsNoLives::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_softNotifications, _countedItems);
}

void ActivityActionRequestSoftNotificationsNoLives::OnEnter()
{
    // The count is read at the moment of entry. At 0 the step waits for the request to end; at 1
    // or more nothing is asked and the machine goes straight on.
    if (_countedItems->GetInstance(_lives)->GetCount() == 0)
        FinishAfter(_softNotifications->RequestAuthorization(_softNotificationTrigger));
    else
        Finish();
}

}
