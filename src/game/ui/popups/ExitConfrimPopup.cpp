/*
 * Ends the program when the exit button is pressed; the rest is left to the Popup base.
 */
#include "game/ui/popups/ExitConfrimPopup.h"

#include "engine/TypeBuilder.h"
#include "engine/platform/QuitProgram.h"

namespace Morvane::Game {

REGISTER_TYPE(ExitConfrimPopup);

void ExitConfrimPopup::Describe(Engine::TypeBuilder<ExitConfrimPopup>& type)
{
    type.Base<Popup>().Operation("OnExitButtonPressed", &ExitConfrimPopup::OnExitButtonPressed);
}

void ExitConfrimPopup::OnExitButtonPressed() { Engine::QuitProgram(); }

}
