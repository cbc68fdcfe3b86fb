#include "match3/rules/matching/MatchProbe.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rules/matching/MatchSystem.h"

#include <ranges>

namespace Morvane::Match3 {

MatchProbe::MatchProbe(const MatchSystem& system, const MatchingRulesMatch3& rules)
    : _system(system)
    , _rules(rules)
    , _field(system, GridArea::CurrentZone)
{
}

void MatchProbe::Swap(Engine::Vector2Int first, Engine::Vector2Int second)
{
    _field.Swap(first, second);
    if (!_exchanges.empty() && _exchanges.back() == Exchange(first, second))
        _exchanges.pop_back();
    else
        _exchanges.emplace_back(first, second);
}

std::optional<FoundMatch> MatchProbe::Find(Engine::Vector2Int position) const
{
    return _rules.FindMatch(_field, position, GetFirstColor(_field.GetColors(position)));
}

std::optional<PossibleMatch> MatchProbe::FindMatch(Engine::Vector2Int position)
{
    auto found = Find(position);
    if (!found)
        return {};
    PossibleMatch match { std::move(found->Positions), {} };
    for (const auto each : match.Positions)
        match.Chips.push_back(_system.GetGrid().GetCell(FindOrigin(each))->GetChip());
    return match;
}

Engine::Vector2Int MatchProbe::FindOrigin(Engine::Vector2Int position) const
{
    for (const auto& [first, second] : std::views::reverse(_exchanges)) {
        if (position == first)
            position = second;
        else if (position == second)
            position = first;
    }
    return position;
}

}
