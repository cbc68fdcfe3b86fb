/*
 * Takes a snapshot of a found match: its positions, its priority and the chips standing there at
 * that moment. Later changes on the board do not alter these lists.
 */
#include "match3/rules/matching/Match.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rules/matching/MatchingRulesMatch3.h"

#include <algorithm>

namespace Morvane::Match3 {

// Needs at least one position and a pattern, as both are read without a check. Empty or absent
// cells add no chip, so there can be fewer chips than positions, and the indices of the two lists
// need not agree.
Match::Match(const GridSystem& grid, const FoundMatch& found, MatchOrigin origin)
    : _pivot(found.Positions.front())
    , _positions(found.Positions)
    , _priority(found.Pattern->GetExecutionPriority())
    , _origin(origin)
{
    _chips.reserve(_positions.size());
    for (const auto position : _positions)
        if (const auto cell = grid.GetCell(position, GridArea::CurrentZone); cell && !cell->IsEmpty())
            _chips.push_back(cell->GetChip());
}

bool Match::ContainsPosition(Engine::Vector2Int position) const
{
    return std::ranges::find(_positions, position) != _positions.end();
}

bool Match::Overlaps(const Match& other) const
{
    // One shared position is enough, as when a row and a column cross.
    return std::ranges::any_of(_positions, [&other](const auto position) { return other.ContainsPosition(position); });
}

std::string Match::ToText() const
{
    std::string text = "Match ";
    for (const auto position : _positions)
        text += " [(" + std::to_string(position.X) + ", " + std::to_string(position.Y) + ")]";
    return text;
}

}
