#include "match3/rules/matching/MatchingPatternLineChipsCount.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MatchingPatternLineChipsCount);

void MatchingPatternLineChipsCount::Describe(Engine::TypeBuilder<MatchingPatternLineChipsCount>& type)
{
    type.Base<MatchingPatternBase>()
        .Field("_requiredLineLength", &MatchingPatternLineChipsCount::_requiredLineLength)
        .Field("_minSupplementaryLength", &MatchingPatternLineChipsCount::_minSupplementaryLength)
        .Field("_lineDirection", &MatchingPatternLineChipsCount::_lineDirection);
}

MatchingPatternBase::Positions MatchingPatternLineChipsCount::FindMatch(
    const MatchField& field, const ColorCross& cross) const
{
    if (Allows(LineDirection::Horizontal) && cross.Horizontal.Length >= _requiredLineLength)
        return FollowLine(field, cross, cross.Horizontal, _minSupplementaryLength);
    if (Allows(LineDirection::Vertical) && cross.Vertical.Length >= _requiredLineLength)
        return FollowLine(field, cross, cross.Vertical, _minSupplementaryLength);
    return {};
}

}
