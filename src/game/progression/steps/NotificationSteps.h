/*
 * Declares two kinds of steps around notifications. The first kind edits a set of step ids in a
 * manager and is over at once, with a base class that holds the ids and leaves the kind of change
 * to its children. The second kind passes a trigger asset to the soft notifications manager and
 * lasts until the answer is in, or is skipped when its condition does not hold.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/services/notifications/OnBoardingLocalNotificationsManager.h"
#include "game/services/notifications/SoftNotificationsManager.h"

namespace Morvane::Core {
class CountedItem;
class CountedItemInstanceContainer;
}

namespace Morvane::Game {

/// A step that changes to which first steps of the game the player is called back.
class OnBoardingLocalNotificationsStepAction : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<OnBoardingLocalNotificationsStepAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;
    // The only point where the children differ. It gets the manager and the ids as arguments
    // because both members are private to the base.
    virtual void Change(
        OnBoardingLocalNotificationsManager& manager, const OnBoardingLocalNotificationsManager::StepIds& ids) = 0;

    // Both children read their ids from this field, so a start and a complete step must be given
    // the same ids to cancel each other out.
    OnBoardingLocalNotificationsManager::StepIds _ids;

    Engine::Ref<OnBoardingLocalNotificationsManager> _manager;
};

// Adds its ids to those the manager has; the matching complete step takes them out again.
class OnBoardingLocalNotificationsStepStartAction final : public OnBoardingLocalNotificationsStepAction {
private:
    void Change(
        OnBoardingLocalNotificationsManager& manager, const OnBoardingLocalNotificationsManager::StepIds& ids) override
    {
        manager.AddLocalNotificationStepIds(ids);
    }
};

// Takes out only the ids it was given, so others that were added by different steps are not named
// in the call.
class OnBoardingLocalNotificationsStepCompleteAction final : public OnBoardingLocalNotificationsStepAction {
private:
    void Change(
        OnBoardingLocalNotificationsManager& manager, const OnBoardingLocalNotificationsManager::StepIds& ids) override
    {
        manager.RemoveLocalNotificationStepIds(ids);
    }
};

/// Asks the player whether he wants to be called back, if it is time for that.
class ActivityActionRequestSoftNotifications final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionRequestSoftNotifications>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // The step leaves it to the manager whether anything is shown; either way it finishes when the
    // returned routine does.
    void OnEnter() override { FinishAfter(_softNotifications->RequestAuthorization(_softNotificationTrigger)); }

    Engine::AssetRef<SoftNotificationTrigger> _softNotificationTrigger;

    Engine::Ref<SoftNotificationsManager> _softNotifications;
};

/// The same, but only when he has no life left and must wait.
class ActivityActionRequestSoftNotificationsNoLives final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionRequestSoftNotificationsNoLives>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<SoftNotificationTrigger> _softNotificationTrigger;
    // The item whose count decides: only a count of exactly 0 leads to the request.
    Engine::AssetRef<Core::CountedItem> _lives;

    Engine::Ref<SoftNotificationsManager> _softNotifications;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
};

}
