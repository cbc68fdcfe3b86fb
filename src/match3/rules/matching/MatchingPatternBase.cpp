/*
 * Shared geometry for the patterns, static and without state. A pattern takes a line through the
 * asked chip, has FindBranches measure what crosses it, and Collect turns both into positions.
 * Collect relies on branches that stand in the order of the line, as FindBranches gives them.
 */
#include "match3/rules/matching/MatchingPatternBase.h"

#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/rules/matching/MatchCreationAsset.h"

namespace Morvane::Match3 {

void MatchingPatternBase::Describe(Engine::TypeBuilder<MatchingPatternBase>& type)
{
    type.Field("_matchCreationDelegate", &MatchingPatternBase::_matchCreationDelegate)
        .Field("_executionPriority", &MatchingPatternBase::_executionPriority);
}

void MatchingPatternBase::Add(Positions& positions, const ColorLine& line)
{
    for (int i = 0; i < line.Length; ++i)
        Core::ListUtils::AddUnique(positions, line.Start + line.Step * i);
}

MatchingPatternBase::Branches MatchingPatternBase::FindBranches(
    const MatchField& field, ColorSet color, const ColorLine& line, int minLength)
{
    Branches branches;
    // Swapping X and Y turns the step by a right angle: (1, 0) gives (0, 1), so crossing + side
    // and crossing - side are the neighbours off the line.
    const Engine::Vector2Int side { line.Step.Y, line.Step.X };
    for (int i = 0; i < line.Length; ++i) {
        const auto crossing = line.Start + line.Step * i;
        if (!((field.GetColors(crossing + side) | field.GetColors(crossing - side)) & color))
            continue; // like most
        const auto across =
            line.Step.X == 0 ? field.MeasureHorizontal(crossing, color) : field.MeasureVertical(crossing, color);
        if (across.Length >= minLength)
            branches.push_back({ crossing, across });
    }
    return branches;
}

int MatchingPatternBase::CountChips(const ColorLine& line, const Branches& branches)
{
    // The crossing chip already counts in the line, hence the - 1 below: a line of 3 with one
    // branch of 3 has 3 + 2 = 5 chips.
    int count = line.Length;
    for (const auto& branch : branches)
        count += branch.Line.Length - 1;
    return count;
}

MatchingPatternBase::Positions MatchingPatternBase::Collect(
    Engine::Vector2Int pivot, const ColorLine& line, const Branches& branches)
{
    Positions positions;
    positions.reserve(size_t(CountChips(line, branches)));
    // The pivot must lie on the line; it goes first and is skipped below, so that it is not listed
    // twice.
    positions.push_back(pivot);
    auto branch = branches.begin();
    for (int i = 0; i < line.Length; ++i) {
        const auto chip = line.Start + line.Step * i;
        if (chip != pivot)
            positions.push_back(chip);
        if (branch == branches.end() || branch->Crossing != chip)
            continue;
        for (int j = 0; j < branch->Line.Length; ++j)
            if (const auto position = branch->Line.Start + branch->Line.Step * j; position != chip)
                positions.push_back(position);
        ++branch;
    }
    return positions;
}

}
