#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Engine {
class Toggle;
}

namespace Morvane::Game {

class HapticSystem;
class ILocalNotificationsSystem;
class UserSettings;

/// Lets the player decide what he hears, feels, and is reminded of; each change holds at once.
class SettingsPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<SettingsPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void ToggleMusic(bool isOn);
    void ToggleSfx(bool isOn);
    void ToggleHaptic(bool isOn);
    void ToggleNotifications(bool isOn);
    Engine::Routine RequestNotifications();
    void ShowWhetherNotified();

    Engine::Ref<Engine::Toggle> _musicToggle;
    Engine::Ref<Engine::Toggle> _sfxToggle;
    Engine::Ref<Engine::Toggle> _hapticToggle; ///< only there when the player's device can be felt
    Engine::Ref<Engine::Toggle> _notificationsToggle;

    Engine::Ref<UserSettings> _userSettings;
    Engine::Ref<HapticSystem> _hapticSystem;
    Engine::Ref<ILocalNotificationsSystem> _notifications;
};

}
