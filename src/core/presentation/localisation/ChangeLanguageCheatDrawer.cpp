/*
 * Adds a button to the cheat panel that steps through the supported languages. Injection registers
 * DrawCheats there, and each press asks the localization system for the next language.
 */
#include "core/presentation/localisation/ChangeLanguageCheatDrawer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(ChangeLanguageCheatDrawer);

void ChangeLanguageCheatDrawer::Describe(Engine::TypeBuilder<ChangeLanguageCheatDrawer>& type)
{
    type.Field("_category", &ChangeLanguageCheatDrawer::_category);
}

void ChangeLanguageCheatDrawer::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_localizationSystem);
    container.Resolve<CheatPanel>()->AddDrawer(_category, { this, &ChangeLanguageCheatDrawer::DrawCheats });
}

void ChangeLanguageCheatDrawer::DrawCheats(Engine::DebugPage& page)
{
    const auto& languages = _localizationSystem->GetSupportedLanguages();
    // Checked first, so that an empty list draws no button and the modulo below never divides by
    // 0.
    if (languages.empty() || !page.Button("Change Language"))
        return;
    // Wraps around: of three languages, index 2 is followed by 0.
    _currentLanguageIndex = (_currentLanguageIndex + 1) % languages.size();
    _localizationSystem->ChangeLocalization(languages[_currentLanguageIndex].Language);
}

}
