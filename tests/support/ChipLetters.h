#pragma once

#include "engine/SceneObject.h"

namespace Morvane::Match3 {

class ChipComponent;

/// Chips as letters: `R G B Y P`, `-` and `|` for line breakers, `*` for bombs, `^` for fireworks, `@` for rainbows.
namespace ChipLetters {
    constexpr char Unknown = '?';

    char Get(const ChipComponent& chip);
    /// The chip's template; none for a letter that no chip has.
    Engine::Ref<Engine::SceneObject> FindOrigin(char letter);
}

}
