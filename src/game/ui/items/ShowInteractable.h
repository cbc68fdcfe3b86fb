#pragma once

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Game {

/// A button with a canvas group beside it is pale while it can't be pressed.
void ShowInteractable(Engine::Button& button, bool isInteractable);

}
