/*
 * Hands the pattern that the input must match to the switcher, either from the arguments or from
 * the field set in the scene.
 */
#include "game/ui/popups/ConfirmStringPopup.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "game/ui/input/InputFieldRegexSelectableSwitcher.h"

namespace Morvane::Game {

REGISTER_TYPE(ConfirmStringPopup);

void ConfirmStringPopup::Describe(Engine::TypeBuilder<ConfirmStringPopup>& type)
{
    type.Base<InputStringPopup>()
        .Field("_confirmPattern", &ConfirmStringPopup::_confirmPattern)
        .Field("_regexSelectableSwitcher", &ConfirmStringPopup::_regexSelectableSwitcher);
}

void ConfirmStringPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    // Arguments of this type replace the field even with an empty pattern, which then fails the
    // check below.
    if (const auto args = std::dynamic_pointer_cast<Args>(popupArgs))
        _confirmPattern = args->ConfirmPattern;
    if (_confirmPattern.empty())
        throw Engine::InvalidCastError("A text to confirm needs the pattern that it must match");
    _regexSelectableSwitcher->SetMatchPattern(_confirmPattern);
}

}
