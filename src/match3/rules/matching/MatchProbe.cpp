#include "match3/rules/matching/MatchProbe.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

MatchProbe::MatchProbe(const MatchSystem& system, const MatchingRulesMatch3& rules)
    : _system(system)
    , _rules(rules)
    , _field(system, GridArea::CurrentZone)
{
}

SwapMatches MatchProbe::FindMatches(Engine::Vector2Int first, Engine::Vector2Int second)
{
    SwapMatches matches;
    const bool mayMatchFirst = _company.MayMatchAfterSwap(first, second);
    const bool mayMatchSecond = _company.MayMatchAfterSwap(second, first);
    if (!mayMatchFirst && !mayMatchSecond)
        return matches;
    _field.Exchange(first, second);
    if (mayMatchFirst)
        matches.AroundFirst = FindMatch(first, second);
    if (mayMatchSecond)
        matches.AroundSecond = FindMatch(second, first);
    _field.Exchange(first, second);
    return matches;
}

std::optional<PossibleMatch> MatchProbe::FindMatch(Engine::Vector2Int position, Engine::Vector2Int other) const
{
    auto found = _rules.FindMatch(_field, position, GetFirstColor(_field.GetColors(position)));
    if (!found)
        return {};
    PossibleMatch match { std::move(found->Positions), {} };
    match.Chips.reserve(match.Positions.size());
    for (const auto each : match.Positions) {
        const auto origin = each == position ? other : each == other ? position : each;
        match.Chips.push_back(_system.GetGrid().GetCell(origin)->GetChip());
    }
    return match;
}

}
