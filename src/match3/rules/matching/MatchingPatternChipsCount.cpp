#include "match3/rules/matching/MatchingPatternChipsCount.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MatchingPatternChipsCount);

void MatchingPatternChipsCount::Describe(Engine::TypeBuilder<MatchingPatternChipsCount>& type)
{
    type.Base<MatchingPatternBase>()
        .Field("_minLineLength", &MatchingPatternChipsCount::_minLineLength)
        .Field("_requiredMatchChipsCount", &MatchingPatternChipsCount::_requiredMatchChipsCount);
}

MatchingPatternBase::Positions MatchingPatternChipsCount::FindMatch(
    const MatchField& field, const ColorCross& cross) const
{
    for (const auto& line : { cross.Horizontal, cross.Vertical }) {
        if (line.Length < _minLineLength)
            continue;
        auto positions = FollowLine(field, cross, line, _minLineLength);
        if (int(positions.size()) >= _requiredMatchChipsCount)
            return positions;
    }
    return {};
}

}
