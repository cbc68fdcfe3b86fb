#pragma once

#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/popups/Popup.h"

#include <vector>

namespace Morvane::Core {
class ClosePopupWithButtonPressed;
}

namespace Morvane::Game {

class LocalizationChangeAction;

/// Lets the player choose the language of the game. It can't be closed while the new texts are on their way.
class LocalizationSelectionPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<LocalizationSelectionPopup>& type);

    /// False, and nothing happens, for the current language and while another one is on its way.
    bool ChangeLanguage(const Core::LocalizationSystem::LocalizationInfo& language);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnLocalizationChanged() { SetChanging(false); }
    void SetChanging(bool isChanging);

    Engine::Ref<LocalizationChangeAction> _itemPrefab;
    Engine::Ref<Engine::SceneObject> _itemsParent;
    std::vector<Engine::Ref<Core::ClosePopupWithButtonPressed>> _closeButtons;

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    bool _isChanging = false;
};

}
