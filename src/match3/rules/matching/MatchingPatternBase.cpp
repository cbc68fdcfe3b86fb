#include "match3/rules/matching/MatchingPatternBase.h"

#include "engine/TypeBuilder.h"
#include "match3/rules/matching/MatchCreationAsset.h"

#include <algorithm>

namespace Morvane::Match3 {

void MatchingPatternBase::Describe(Engine::TypeBuilder<MatchingPatternBase>& type)
{
    type.Field("_matchCreationDelegate", &MatchingPatternBase::_matchCreationDelegate)
        .Field("_executionPriority", &MatchingPatternBase::_executionPriority);
}

void MatchingPatternBase::Add(Positions& positions, const ColorLine& line)
{
    for (int i = 0; i < line.Length; ++i)
        if (const auto position = line.Start + line.Step * i; std::ranges::find(positions, position) == positions.end())
            positions.push_back(position);
}

MatchingPatternBase::Positions MatchingPatternBase::FollowLine(
    const MatchField& field, const ColorCross& cross, const ColorLine& line, int minLength)
{
    Positions positions;
    positions.reserve(size_t(cross.Horizontal.Length + cross.Vertical.Length));
    positions.push_back(cross.Pivot);
    for (int i = 0; i < line.Length; ++i) {
        const auto crossing = line.Start + line.Step * i;
        if (crossing != cross.Pivot)
            positions.push_back(crossing);
        const auto across = line.Step.X == 0 ? field.MeasureHorizontal(crossing, cross.Color)
                                             : field.MeasureVertical(crossing, cross.Color);
        if (across.Length < minLength)
            continue;
        // Only the crossing is there already.
        for (int j = 0; j < across.Length; ++j)
            if (const auto position = across.Start + across.Step * j; position != crossing)
                positions.push_back(position);
    }
    return positions;
}

}
