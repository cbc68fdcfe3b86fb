#pragma once

#include "engine/Vector.h"
#include "engine/content/FieldValue.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class SketchedLayout;

/// How chips come, go and move on a board's sketch besides falling, drawn like the board itself. A `.` is a cell
/// without anything.
struct WaysSketch {
    static void Describe(Engine::TypeBuilder<WaysSketch>& type);

    /// On a board that is so high. Throws when a drawing does not fit.
    void AddTo(SketchedLayout& layout, int height) const;
    /// Chips come into the cell through a teleport.
    bool IsTeleportExit(Engine::Vector2Int cell, int height) const;

    std::vector<std::string> Doors; ///< `v` lets fish out; from `a` chips go on to `A`, from `b` to `B`, and so on
    std::vector<std::string> Walls; ///< `|` on the right side of the cell, `_` below it, `J` both
    std::vector<std::string> Bells; ///< `*` on the chip; the game adds those that the goals still need
};

}
