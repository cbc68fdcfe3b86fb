#pragma once

#include "core/presentation/popups/Popup.h"
#include "core/state/variables/DataVariable.h"

#include <string>

namespace Morvane::Engine {
class InputField;
class Toggle;
}

namespace Morvane::Game {

class HapticSystem;
class ILocalNotificationsSystem;
class UserConsentData;
class UserSettings;

/// Lets the player say what he is called, and decide what he hears, feels, is reminded of and allows; each change holds
/// at once.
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
    void ToggleStatistics(bool isOn);
    void UpdateUserName();
    Engine::Routine RequestNotifications();
    void ShowWhetherNotified();

    Engine::Ref<Engine::Toggle> _musicToggle;
    Engine::Ref<Engine::Toggle> _sfxToggle;
    Engine::Ref<Engine::Toggle> _hapticToggle; ///< only there when the player's device can be felt
    Engine::Ref<Engine::Toggle> _notificationsToggle;
    Engine::Ref<Engine::Toggle> _statisticsToggle;
    Engine::Ref<Engine::InputField> _userNameInputField;
    Engine::AssetRef<Core::DataVariableAssetEvent> _inputValueAccepted; ///< announces the player's name

    Engine::Ref<UserSettings> _userSettings;
    Engine::Ref<HapticSystem> _hapticSystem;
    Engine::Ref<ILocalNotificationsSystem> _notifications;
    Engine::Ref<UserConsentData> _consent;
    Engine::Ref<Core::DataEvent<std::string>> _nameAccepted;
};

}
