/*
 * Joins the given cells with those whose chip carries a tag, then drops repeats. Given (1,1) and
 * (2,1), with chips found at (2,1) and (3,1), three cells remain.
 */
#include "match3/tutorial/HighlightedCells.h"

#include "core/util/ListUtils.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"

namespace Morvane::Match3 {

std::vector<Engine::Vector2Int> CollectHighlightedCells(
    const GridSystem& grid, std::vector<Engine::Vector2Int> cells, const ChipTag* tag)
{
    // A null tag leaves just the given cells. Empty cells are passed over before their chip is
    // read.
    if (tag)
        for (const auto& cell : grid.GetCells(GridArea::CurrentZone))
            if (!cell->IsEmpty() && cell->GetChip()->GetTags().Has(*tag))
                cells.push_back(cell->GetGridPosition());
    std::vector<Engine::Vector2Int> unique;
    for (const auto cell : cells)
        Core::ListUtils::AddUnique(unique, cell);
    return unique;
}

}
