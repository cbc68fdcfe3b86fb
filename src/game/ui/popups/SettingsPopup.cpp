/*
 * Fills its controls from the stored settings, the consent and the state of the notifications, and
 * from then on passes each change straight on. Music, sound and haptics go to the user settings,
 * statistics to the consent data. The name is only announced through a shared event, not written
 * here. Notifications differ from the rest, since turning them on needs an authorization whose
 * outcome is known later, so that toggle is read back from the system afterwards.
 */
#include "game/ui/popups/SettingsPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "game/services/haptics/HapticSystem.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "game/services/settings/UserConsentData.h"
#include "game/services/settings/UserSettings.h"

namespace Morvane::Game {

REGISTER_TYPE(SettingsPopup);

static ToggleOption ToOption(bool isOn) { return isOn ? ToggleOption::On : ToggleOption::Off; }

void SettingsPopup::Describe(Engine::TypeBuilder<SettingsPopup>& type)
{
    type.Base<Popup>()
        .Field("_musicToggle", &SettingsPopup::_musicToggle)
        .Field("_sfxToggle", &SettingsPopup::_sfxToggle)
        .Field("_hapticToggle", &SettingsPopup::_hapticToggle)
        .Field("_notificationsToggle", &SettingsPopup::_notificationsToggle)
        .Field("_statisticsToggle", &SettingsPopup::_statisticsToggle)
        .Field("_userNameInputField", &SettingsPopup::_userNameInputField)
        .Field("_inputValueAccepted", &SettingsPopup::_inputValueAccepted);
}

void SettingsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_userSettings, _hapticSystem, _notifications, _consent);
}

// Sets all the values first and subscribes last, so that filling the controls doesn't run the
// handlers as if the player had changed something.
void SettingsPopup::Init()
{
    Popup::Init();
    _musicToggle->SetOnSilently(_userSettings->IsMusicActive() == ToggleOption::On);
    _sfxToggle->SetOnSilently(_userSettings->IsSfxActive() == ToggleOption::On);
    _hapticToggle->SetOnSilently(_userSettings->IsHapticActive() == ToggleOption::On);
    // The toggle gets its value even where haptics aren't supported; only its object is hidden.
    _hapticToggle->GetObject().SetActive(_hapticSystem->IsSupported());
    ShowWhetherNotified();
    _statisticsToggle->SetOnSilently(_consent->GetDataCollectionConsent());
    _userNameInputField->SetText(_userSettings->GetUserName());
    _nameAccepted = _dataVariablesManager->GetEventShared<std::string>(_inputValueAccepted);
    _musicToggle->Changed.Add(this, &SettingsPopup::ToggleMusic);
    _sfxToggle->Changed.Add(this, &SettingsPopup::ToggleSfx);
    _hapticToggle->Changed.Add(this, &SettingsPopup::ToggleHaptic);
    _notificationsToggle->Changed.Add(this, &SettingsPopup::ToggleNotifications);
    _statisticsToggle->Changed.Add(this, &SettingsPopup::ToggleStatistics);
    _userNameInputField->Edited.Add(this, &SettingsPopup::UpdateUserName);
}

void SettingsPopup::ToggleMusic(bool isOn) { _userSettings->ToggleMusic(ToOption(isOn)); }

void SettingsPopup::ToggleSfx(bool isOn) { _userSettings->ToggleSfx(ToOption(isOn)); }

void SettingsPopup::ToggleHaptic(bool isOn) { _userSettings->ToggleHaptic(ToOption(isOn)); }

// Turning off takes effect directly, while turning on starts a routine that asks for authorization
// first.
void SettingsPopup::ToggleNotifications(bool isOn)
{
    if (isOn)
        Start(RequestNotifications());
    else
        _notifications->DisableNotifications();
}

void SettingsPopup::ToggleStatistics(bool isOn)
{
    if (isOn)
        _consent->GiveDataCollectionConsent();
    else
        _consent->WithdrawDataCollectionConsent();
}

void SettingsPopup::UpdateUserName()
{
    std::string name = _userNameInputField->GetText();
    // Cuts spaces at the end only: for "Anna  " the last other character is at 3, so the text is
    // erased from 4 on. With nothing but spaces the search gives npos, which plus 1 wraps to 0,
    // and an empty name is announced.
    name.erase(name.find_last_not_of(' ') + 1);
    _nameAccepted->Raise(name);
}

Engine::Routine SettingsPopup::RequestNotifications()
{
    co_await _notifications->RequestAuthorization({});
    // The player may have refused, so the toggle goes back to off unless the system now reports
    // Enabled.
    ShowWhetherNotified();
}

void SettingsPopup::ShowWhetherNotified()
{
    // Silently, because a Changed event from here would call ToggleNotifications and start another
    // request or disable them.
    _notificationsToggle->SetOnSilently(
        _notifications->GetLocalNotificationState() == LocalNotificationsState::Enabled);
}

}
