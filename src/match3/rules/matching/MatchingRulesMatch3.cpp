#include "match3/rules/matching/MatchingRulesMatch3.h"

#include "engine/TypeBuilder.h"

#include <algorithm>
#include <limits>

namespace Morvane::Match3 {

REGISTER_TYPE(MatchingRulesMatch3);

void MatchingRulesMatch3::Describe(Engine::TypeBuilder<MatchingRulesMatch3>& type)
{
    type.Field("_matchingPatterns", &MatchingRulesMatch3::_matchingPatterns);
}

std::optional<FoundMatch> MatchingRulesMatch3::FindPattern(
    const MatchField& field, Engine::Vector2Int pivot, ColorSet color) const
{
    const auto cross = field.MeasureCross(pivot, color);
    for (const auto& pattern : _matchingPatterns)
        if (auto positions = pattern->FindMatch(field, cross); !positions.empty())
            return FoundMatch { pattern.Get(), std::move(positions) };
    return {};
}

int MatchingRulesMatch3::FindLeastChipsInCross() const
{
    _leastChipsInCross = std::numeric_limits<int>::max();
    for (const auto& pattern : _matchingPatterns)
        _leastChipsInCross = std::min(_leastChipsInCross, pattern->GetLeastChipsInCross());
    return _leastChipsInCross;
}

}
