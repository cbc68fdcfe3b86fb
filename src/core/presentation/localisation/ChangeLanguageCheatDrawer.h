/*
 * Declares the component behind the language button of the cheat panel, which keeps its own place
 * in the list of languages.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"

namespace Morvane::Core {

class LocalizationSystem;

/// Lets developers go through the languages.
class ChangeLanguageCheatDrawer final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChangeLanguageCheatDrawer>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void DrawCheats(Engine::DebugPage& page);

    CheatPanel::Category _category;

    Engine::Ref<LocalizationSystem> _localizationSystem;
    // Moved on before it is used, so the first press takes entry 1 if there is one.
    size_t _currentLanguageIndex = 0;
};

}
