#pragma once

#include <optional>

namespace Morvane::Match3 {

class ChipComponent;

/// Chips as letters: `R G B Y P`, `-` and `|` for line breakers, `*` for bombs, `^` for fireworks, `@` for rainbows.
namespace ChipLetters {
    constexpr char Unknown = '?';

    char Get(const ChipComponent& chip);
    /// The number of the chip's template in layouts; none for a letter that no chip has.
    std::optional<int> FindOrigin(char letter);
}

}
