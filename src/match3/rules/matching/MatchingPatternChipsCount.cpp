/*
 * Accepts a line through the asked chip when it and the long enough lines across it hold enough
 * chips together, the horizontal line being tried first.
 */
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
        const auto branches = FindBranches(field, cross.Color, line, _minLineLength);
        // With the defaults, a line of 3 with a branch of 3 gives 3 + 2 = 5 and passes; so does a
        // straight line of 5 without branches.
        if (CountChips(line, branches) >= _requiredMatchChipsCount)
            return Collect(cross.Pivot, line, branches);
    }
    return {};
}

}
