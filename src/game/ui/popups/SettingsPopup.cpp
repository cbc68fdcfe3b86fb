#include "game/ui/popups/SettingsPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Toggle.h"
#include "game/services/settings/UserSettings.h"

namespace Morvane::Game {

REGISTER_TYPE(SettingsPopup);

void SettingsPopup::Describe(Engine::TypeBuilder<SettingsPopup>& type)
{
    type.Base<Popup>()
        .Field("_musicToggle", &SettingsPopup::_musicToggle)
        .Field("_sfxToggle", &SettingsPopup::_sfxToggle);
}

void SettingsPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    _userSettings = container.Resolve<UserSettings>();
}

void SettingsPopup::Init()
{
    Popup::Init();
    _musicToggle->SetOnSilently(_userSettings->IsMusicActive() == ToggleOption::On);
    _sfxToggle->SetOnSilently(_userSettings->IsSfxActive() == ToggleOption::On);
    _musicToggle->Changed.Add(this, &SettingsPopup::ToggleMusic);
    _sfxToggle->Changed.Add(this, &SettingsPopup::ToggleSfx);
}

void SettingsPopup::ToggleMusic(bool isOn) { _userSettings->ToggleMusic(isOn ? ToggleOption::On : ToggleOption::Off); }

void SettingsPopup::ToggleSfx(bool isOn) { _userSettings->ToggleSfx(isOn ? ToggleOption::On : ToggleOption::Off); }

}
