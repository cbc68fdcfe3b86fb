#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Game {

/// Asks whether the player really wants to leave the game.
class ExitConfrimPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<ExitConfrimPopup>& type);

    void OnExitButtonPressed();
};

}
