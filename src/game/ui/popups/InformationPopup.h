/*
 * Declares a general message popup whose texts and closing rules come with the arguments of each
 * opening.
 */
#pragma once

#include "core/presentation/popups/Popup.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class ClosePopupWithButtonPressed;
class LocalizationSystem;
}

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

/// Says whatever it is told to say.
class InformationPopup final : public Core::Popup {
public:
    // Must be passed as this very type or one derived from it, since Initialize throws on other
    // arguments.
    struct Args : Popup::Args {
        std::string TitleKey;
        std::string MessageKey;
        // Finished texts, which come before those of the keys
        std::string LocalizedTitle;
        std::string LocalizedMessage;
        bool IsConstrained = false; ///< the player can't close it
    };

    static void Describe(Engine::TypeBuilder<InformationPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;

    Engine::Ref<Engine::TextLabel> _title;
    Engine::Ref<Engine::TextLabel> _message;
    // These objects vanish as a whole in constrained mode.
    std::vector<Engine::Ref<Engine::SceneObject>> _hideInConstrainedMode;
    // Here only the closing component is disabled, so its object stays visible.
    std::vector<Engine::Ref<Core::ClosePopupWithButtonPressed>> _disableInConstrainedMode;

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
};

}
