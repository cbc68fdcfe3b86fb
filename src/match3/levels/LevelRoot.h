#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// Marks the object that a whole level hangs below.
class LevelRoot final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LevelRoot>&) { }
};

}
