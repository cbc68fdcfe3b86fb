#pragma once

#include "engine/Vector.h"

#include <vector>

namespace Morvane::Match3 {

class ChipTag;
class GridSystem;

/// These cells, and those of the current zone whose chip is of that kind; each once.
std::vector<Engine::Vector2Int> CollectHighlightedCells(
    const GridSystem& grid, std::vector<Engine::Vector2Int> cells, const ChipTag* tag);

}
