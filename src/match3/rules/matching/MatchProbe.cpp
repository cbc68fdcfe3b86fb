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
    _field.Swap(first, second);
    SwapMatches matches { FindMatch(first, first, second), FindMatch(second, first, second) };
    _field.Swap(first, second);
    return matches;
}

std::optional<PossibleMatch> MatchProbe::FindMatch(
    Engine::Vector2Int position, Engine::Vector2Int first, Engine::Vector2Int second) const
{
    auto found = _rules.FindMatch(_field, position, GetFirstColor(_field.GetColors(position)));
    if (!found)
        return {};
    PossibleMatch match { std::move(found->Positions), {} };
    match.Chips.reserve(match.Positions.size());
    for (const auto each : match.Positions) {
        const auto origin = each == first ? second : each == second ? first : each;
        match.Chips.push_back(_system.GetGrid().GetCell(origin)->GetChip());
    }
    return match;
}

}
