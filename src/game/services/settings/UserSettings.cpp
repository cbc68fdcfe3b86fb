/*
 * Keeps the player's name and haptic choice in the save group, and switches music and sound
 * effects through mixer parameters. A new name comes by a direct call or by a shared data event,
 * and both ways end in SetUserName.
 */
#include "game/services/settings/UserSettings.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(UserSettings);

void UserSettings::Describe(Engine::TypeBuilder<UserSettings>& type)
{
    type.Field("_userNameChanged", &UserSettings::_userNameChanged)
        .Field("_musicMixer", &UserSettings::_musicMixer)
        .Field("_soundEffectsMixer", &UserSettings::_soundEffectsMixer);
}

void UserSettings::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup);
    _nameAnnounced = container.Resolve<Core::DataVariablesManager>()->GetEventShared<std::string>(_userNameChanged);
}

void UserSettings::Init()
{
    _saveGroup->RegisterSynchronizable("UserSettings", *this);
    // Without the event, names still arrive by direct calls.
    if (_nameAnnounced)
        _nameAnnounced->Add(this, &UserSettings::SetUserName);
}

void UserSettings::Sync(Core::State& state)
{
    state.Sync("UserName", _userName, std::string());
    state.Sync("IsHapticActive", _isHapticActive, ToggleOption::On);
}

void UserSettings::SetUserName(const std::string& name)
{
    // A listener that sets the same name again stops here and causes no endless round.
    if (name == _userName)
        return;
    _userName = name;
    UserNameChanged.Raise();
}

ToggleOption UserSettings::IsActive(const Core::AudioMixerExposedParameter& parameter)
{
    // Any level above zero counts as on, so 0.3 is On.
    return parameter.GetNormalizedValue() > 0 ? ToggleOption::On : ToggleOption::Off;
}

void UserSettings::Toggle(Core::AudioMixerExposedParameter& parameter, ToggleOption option)
{
    // Switching on gives the full level: 0.3 turned off and on again becomes 1.
    parameter.SetNormalizedValue(option == ToggleOption::On ? 1 : 0);
}

}
