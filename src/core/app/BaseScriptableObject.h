#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// Base of the game's settings assets. Saves name them by their GUID.
class BaseScriptableObject : public Engine::Asset { };

}
