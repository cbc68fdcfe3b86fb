#pragma once

#include "game/ui/popups/InputStringPopup.h"

namespace Morvane::Game {

class InputFieldRegexSelectableSwitcher;

/// Goes on only when the player has written what he was asked to write.
class ConfirmStringPopup final : public InputStringPopup {
public:
    struct Args : Popup::Args {
        std::string ConfirmPattern;
    };

    static void Describe(Engine::TypeBuilder<ConfirmStringPopup>& type);

private:
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;

    std::string _confirmPattern; ///< for those who open it without one
    Engine::Ref<InputFieldRegexSelectableSwitcher> _regexSelectableSwitcher;
};

}
