#pragma once

#include "core/app/scenes/SceneReference.h"
#include "engine/Routine.h"
#include "game/services/notifications/LocalNotificationData.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Game {

/// Has something to tell the player while he is away.
class ILocalNotificationProvider {
public:
    virtual ~ILocalNotificationProvider() = default;
    virtual std::string GetId() const = 0;
    /// Asked whenever the player leaves the game.
    virtual std::vector<LocalNotificationData> Provide() = 0;
};

/// Whether the player wants to be called back.
enum class LocalNotificationsState { Disabled = 0, Enabled = 1 };
/// Whether his system lets the game do so.
enum class LocalNotificationsStateNative { Unknown = 0, Disabled = 1, Enabled = 2 };

/// Calls the player back with messages on his desktop.
class ILocalNotificationsSystem {
public:
    virtual ~ILocalNotificationsSystem() = default;

    virtual LocalNotificationsState GetLocalNotificationState() const = 0;
    virtual LocalNotificationsStateNative GetLocalNotificationStateNative() const = 0;

    /// Throws an ArgumentError for an id that is taken.
    virtual void RegisterProvider(std::shared_ptr<ILocalNotificationProvider> provider) = 0;
    virtual void UnRegisterProvider(const std::string& id) = 0;

    virtual void DisableNotifications() = 0;
    /// Asks the player in that popup, if there is one, and then his system. Ends when it is settled.
    virtual Engine::Routine RequestAuthorization(Core::SceneReferenceRef softNotificationsPopup) = 0;
    virtual Engine::Routine RequestAuthorizationNative() = 0;
};

}
