/*
 * Supplies the current values of two key words for use in texts: the player's name and a level
 * number. Both providers get their sources by injection and work out the value anew on each
 * GetTargetValue call, so they hold no copy that could grow stale. Only the name provider
 * announces changes, by passing UserNameChanged on as TargetValueChanged.
 */
#include "game/services/texts/KeyWordProviders.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/TypeBuilder.h"
#include "game/services/settings/UserSettings.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

namespace Morvane::Game {

REGISTER_TYPE(UserNameReplacementProvider);
REGISTER_TYPE(MainLevelIndexReplacementProvider);

void UserNameReplacementProvider::Describe(Engine::TypeBuilder<UserNameReplacementProvider>& type)
{
    type.Base<KeyWordReplacementProvider>().Field("_defaultUserName", &UserNameReplacementProvider::_defaultUserName);
}

void UserNameReplacementProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_userSettings, _localizationSystem);
}

void UserNameReplacementProvider::Init()
{
    // Needs _userSettings, so InjectDependencies has to run before Init.
    _userSettings->UserNameChanged.Add(this, &UserNameReplacementProvider::OnNameChanged);
}

std::string UserNameReplacementProvider::GetTargetValue() const
{
    const auto& name = _userSettings->GetUserName();
    return name.empty() ? _localizationSystem->Localize(_defaultUserName, this) : name;
}

void MainLevelIndexReplacementProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelInfoProvider);
}

std::string MainLevelIndexReplacementProvider::GetTargetValue() const
{
    const auto info = _levelInfoProvider->GetCurrentLevelInfo();
    // Index counts from 0, so an Index of 4 gives "5". Without level info the text is "1".
    return std::to_string(info ? info->Index + 1 : 1);
}

}
