#pragma once

#include "engine/Vector.h"
#include "engine/content/FieldValue.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class SketchedLayout;

/// What a letter stands for that marks the cells of blockers in a board's sketch. One letter may mark many of
/// them: its cells are shared out from the top left.
struct BlockerSketch {
    static void Describe(Engine::TypeBuilder<BlockerSketch>& type);

    /// The chips that fill the cells, then the blockers. Throws when the cells don't make whole ones.
    void AddTo(SketchedLayout& layout, std::vector<Engine::Vector2Int> cells) const;

    std::string Kind; ///< one of the game's board pieces
    int Health = 0; ///< 0 for that of the kind; what takes any run of cells always loses one with each hit
    bool IsEmpty = false; ///< nothing hides in the box
    std::string Colors = "RGBY"; ///< on a shelf, from the upper left
};

}
