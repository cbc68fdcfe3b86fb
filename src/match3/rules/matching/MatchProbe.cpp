/*
 * Answers whether the current zone holds a match, and which matches an exchange of two cells would
 * bring, without changing the board. Both questions end in FindMatch, which puts the rules to the
 * probe's own field. The colour company is asked beforehand, as a filter that spares the search
 * where no match can come about.
 */
#include "match3/rules/matching/MatchProbe.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

MatchProbe::MatchProbe(const MatchSystem& system, const MatchingRulesMatch3& rules)
    : _grid(system.GetGrid())
    , _rules(rules)
    , _field(system, GridArea::CurrentZone)
{
}

bool MatchProbe::HasMatches() const
{
    return std::ranges::any_of(_grid.GetCells(GridArea::CurrentZone), [this](const auto& cell) {
        const auto position = cell->GetGridPosition();
        return _company.MayMatch(_field.GetIndex(position)) && !FindMatch(position).empty();
    });
}

SwapMatches MatchProbe::FindMatches(Engine::Vector2Int first, Engine::Vector2Int second)
{
    SwapMatches matches;
    const int firstPlace = _field.GetIndex(first);
    const int secondPlace = _field.GetIndex(second);
    const bool mayMatchFirst = _company.MayMatchAfterSwap(firstPlace, secondPlace);
    const bool mayMatchSecond = _company.MayMatchAfterSwap(secondPlace, firstPlace);
    // Leaving before the exchange means there is nothing to undo.
    if (!mayMatchFirst && !mayMatchSecond)
        return matches;
    _field.Exchange(first, second);
    if (mayMatchFirst)
        matches.AroundFirst = FindMatch(first);
    if (mayMatchSecond)
        matches.AroundSecond = FindMatch(second);
    // The second exchange undoes the first, so the next question meets the field as it was.
    _field.Exchange(first, second);
    return matches;
}

// The search runs for the first colour at the position. No match gives empty positions, which is
// what HasMatches tests for.
MatchPositions MatchProbe::FindMatch(Engine::Vector2Int position) const
{
    auto found = _rules.FindMatch(_field, position, GetFirstColor(_field.GetColors(position)));
    return found ? std::move(found->Positions) : MatchPositions();
}

}
