#pragma once

#include "engine/Vector.h"
#include "engine/content/FieldValue.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// What a letter stands for that marks the cells of blockers in a board's sketch. One letter may mark many of
/// them: its cells are shared out from the top left.
struct BlockerSketch {
    enum class BlockerKind { WideBox, TallBox, Shelf, Crate, Fence, Tray, Present, Bowl, FullBowl, Box, Planter };

    static void Describe(Engine::TypeBuilder<BlockerSketch>& type);

    /// Objects for the layout: the chips that fill the cells, then the blockers. Throws when the cells don't make whole
    /// ones.
    std::vector<std::string> DescribeObjects(std::vector<Engine::Vector2Int> cells) const;

    BlockerKind Kind = BlockerKind::WideBox;
    int Health = 0; ///< 0 for that of the kind; a fence always loses a cell with each hit
    bool IsEmpty = false; ///< nothing hides in the box
    std::string Colors = "RGBY"; ///< on a shelf, from the upper left

private:
    std::vector<Engine::Vector2Int> TakeCells(std::vector<Engine::Vector2Int>& cells) const;
    std::string DescribeContent() const;
};

}
