#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {
class Popup;
}

namespace Morvane::Game {

/// The player can type into the input field on this object as soon as its popup has come to rest.
class InputFieldAutofocusSetter final : public Core::BaseBehaviour {
private:
    void OnWake() override;
    void ActivateField(Core::Popup& popup);
};

}
