#pragma once

namespace Morvane::Core {
class ProductPackInstance;
}

namespace Morvane::Engine {
class Button;
}

namespace Morvane::Game {

/// The button that sells the pack is pale while nothing would come of a click.
void ShowOnButton(const Core::ProductPackInstance& pack, Engine::Button& button);

}
