/*
 * Looks for a two by two square with the asked chip at a corner, then widens it by the long enough
 * lines through its four chips. The possible squares are tried in the order of the table, and the
 * first that fits is used.
 */
#include "match3/rules/matching/MatchingPatternSquare.h"

#include "engine/TypeBuilder.h"
#include "match3/board/Direction.h"

#include <algorithm>
#include <array>

namespace Morvane::Match3 {

REGISTER_TYPE(MatchingPatternSquare);

namespace {

    /// The other three cells of each square that a cell belongs to.
    constexpr std::array<std::array<Direction, 3>, 4> Squares { {
        { Direction::Right, Direction::UpRight, Direction::Up },
        { Direction::Up, Direction::UpLeft, Direction::Left },
        { Direction::Left, Direction::DownLeft, Direction::Down },
        { Direction::Down, Direction::DownRight, Direction::Right },
    } };

}

void MatchingPatternSquare::Describe(Engine::TypeBuilder<MatchingPatternSquare>& type)
{
    type.Base<MatchingPatternBase>().Field("_minSupplementaryLength", &MatchingPatternSquare::_minSupplementaryLength);
}

MatchingPatternBase::Positions MatchingPatternSquare::FindMatch(const MatchField& field, const ColorCross& cross) const
{
    // A square gives the pivot a neighbour in its row and one in its column, so a shorter line
    // rules out all four squares at once.
    if (cross.Horizontal.Length < 2 || cross.Vertical.Length < 2)
        return {};
    const auto square = std::ranges::find_if(Squares, [&](const auto& others) {
        return std::ranges::all_of(
            others, [&](Direction each) { return field.GetColors(cross.Pivot + GetOffset(each)) & cross.Color; });
    });
    if (square == Squares.end())
        return {};

    Positions positions { cross.Pivot };
    for (const auto direction : *square)
        positions.push_back(cross.Pivot + GetOffset(direction));
    // These are copies, because Add appends to positions below and may move its storage.
    const auto corners = { positions[1], positions[2], positions[3], positions[0] };
    // A line along a side is met from both of its corners; Add leaves out what is already there.
    for (const auto corner : corners)
        for (const auto& line :
            { field.MeasureHorizontal(corner, cross.Color), field.MeasureVertical(corner, cross.Color) })
            if (line.Length >= _minSupplementaryLength)
                Add(positions, line);
    return positions;
}

}
