/*
 * Accepts a line through the asked chip by its length alone and takes along the long enough lines
 * across it.
 */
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
    // Branches only add chips here; a line without them still matches.
    const auto follow = [&](const ColorLine& line) {
        return Collect(cross.Pivot, line, FindBranches(field, cross.Color, line, _minSupplementaryLength));
    };
    // The horizontal line wins when both are long enough; the vertical one then comes in only as a
    // branch, if it reaches _minSupplementaryLength.
    if (Allows(LineDirection::Horizontal) && cross.Horizontal.Length >= _requiredLineLength)
        return follow(cross.Horizontal);
    if (Allows(LineDirection::Vertical) && cross.Vertical.Length >= _requiredLineLength)
        return follow(cross.Vertical);
    return {};
}

}
