#pragma once

#include "engine/Component.h"

namespace Morvane::Core {

/// Base of the game's components.
class BaseBehaviour : public Engine::Component { };

}
