#pragma once

#include "engine/Vector.h"
#include "match3/levels/LevelReference.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// Levels for the board runner: one goal that no chip can meet, and a thousand moves.
namespace RunnerLevels {
    /// All cells open, filled with the first so many colours, which also come in from above.
    LevelReference MakeFilled(Engine::Vector2Int size, int seed, int colors);
    /// These chips, top row first, and no others. Throws for a letter that no chip has.
    LevelReference MakeDrawn(std::vector<std::string> rows);

    constexpr const char* Goal = "match3/goals/board-runner";
}

}
