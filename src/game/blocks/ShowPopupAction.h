#pragma once

#include "core/presentation/popups/BasePopupOpener.h"

namespace Morvane::Game {

/// Opens a popup whenever a button or an animation asks for it.
class ShowPopupAction final : public Core::BasePopupOpener {
public:
    static void Describe(Engine::TypeBuilder<ShowPopupAction>& type);

    void Action() { ShowPopup(); }
};

}
