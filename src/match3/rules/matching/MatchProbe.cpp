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
    const auto ofFirst = _field.GetColors(first);
    const auto ofSecond = _field.GetColors(second);
    _field.SetColors(first, ofSecond);
    _field.SetColors(second, ofFirst);
    SwapMatches matches;
    if (auto found = _rules.FindMatch(_field, first, GetFirstColor(ofSecond)))
        matches.AroundFirst = AddChips(std::move(*found), first, second);
    if (auto found = _rules.FindMatch(_field, second, GetFirstColor(ofFirst)))
        matches.AroundSecond = AddChips(std::move(*found), first, second);
    _field.SetColors(first, ofFirst);
    _field.SetColors(second, ofSecond);
    return matches;
}

PossibleMatch MatchProbe::AddChips(FoundMatch found, Engine::Vector2Int first, Engine::Vector2Int second) const
{
    PossibleMatch match { std::move(found.Positions), {} };
    match.Chips.reserve(match.Positions.size());
    for (const auto each : match.Positions) {
        const auto origin = each == first ? second : each == second ? first : each;
        match.Chips.push_back(_system.GetGrid().GetCell(origin)->GetChip());
    }
    return match;
}

}
