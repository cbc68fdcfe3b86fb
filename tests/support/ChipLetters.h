#pragma once

#include "engine/SceneObject.h"

namespace Morvane::Match3 {

class ChipComponent;

/// Chips as levels draw them, by the letters of `match3/pieces`. Blockers have the first one of their kind's name.
namespace ChipLetters {
    constexpr char Unknown = '?';

    char Get(const ChipComponent& chip);
    /// The chip's template; none for a letter that no chip has, nor for one that changes its colour.
    Engine::Ref<Engine::SceneObject> FindOrigin(char letter);
}

}
