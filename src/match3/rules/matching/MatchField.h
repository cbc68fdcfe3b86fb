#pragma once

#include "engine/Vector.h"
#include "match3/board/chip/ChipTagLookup.h"

#include <vector>

namespace Morvane::Match3 {

class MatchSystem;
enum class GridArea;

/// One bit for each colour of the game.
using ColorSet = ChipTagLookup::Bits;

/// The one that decides what a chip of several colours matches.
inline ColorSet GetFirstColor(ColorSet colors) { return colors & -colors; }

/// A line of one colour, from left to right or upwards.
struct ColorLine {
    Engine::Vector2Int Start;
    Engine::Vector2Int Step;
    int Length = 0;
};

/// A chip's colour, and the lines of it that lead through the chip.
struct ColorCross {
    Engine::Vector2Int Pivot;
    ColorSet Color = 0;
    ColorLine Horizontal;
    ColorLine Vertical;

    /// Whether the chip is joined with at least two others: none of the patterns takes fewer.
    bool HasCompany() const { return Horizontal.Length + Vertical.Length >= 4; }
};

/// The colours on the board for one question: read when first asked for, and free to be exchanged without touching a
/// chip.
class MatchField {
public:
    MatchField(const MatchSystem& system, GridArea area);

    // Positions are on the board, or at most one step beyond its edge.

    /// None outside the area, and where no chip can take part in a match.
    ColorSet GetColors(Engine::Vector2Int position) const { return Read(GetIndex(position)); }
    /// From now on, each of the two counts as having the other's.
    void Exchange(Engine::Vector2Int first, Engine::Vector2Int second);
    /// The board has changed.
    void Forget();

    /// The whole board at once, by rows. Up to two steps beyond its edge there is an empty frame.
    const std::vector<ColorSet>& ReadAll();
    int GetIndex(Engine::Vector2Int position) const
    {
        return position.X + FrameWidth + (position.Y + FrameHeight) * GetRowLength();
    }
    int GetRowLength() const { return _width + 2 * FrameWidth; }

    ColorCross MeasureCross(Engine::Vector2Int position, ColorSet color) const
    {
        const int index = GetIndex(position);
        const int row = GetRowLength();
        const int left = CountRun(index, -1, color);
        const int right = CountRun(index, 1, color);
        const int below = CountRun(index, -row, color);
        const int above = CountRun(index, row, color);
        return { position, color, { { position.X - left, position.Y }, { 1, 0 }, left + 1 + right },
            { { position.X, position.Y - below }, { 0, 1 }, below + 1 + above } };
    }
    ColorLine MeasureHorizontal(Engine::Vector2Int position, ColorSet color) const
    {
        return Measure(position, color, { 1, 0 }, 1);
    }
    ColorLine MeasureVertical(Engine::Vector2Int position, ColorSet color) const
    {
        return Measure(position, color, { 0, 1 }, GetRowLength());
    }

private:
    static constexpr ColorSet Unread = ~ColorSet(0);
    static constexpr int FrameWidth = 1; ///< the second step sideways leads into the frame of the next row
    static constexpr int FrameHeight = 2;

    ColorSet Read(int index) const
    {
        const auto colors = _colors[size_t(index)];
        return colors == Unread ? ReadFromBoard(index) : colors;
    }
    ColorSet ReadFromBoard(int index) const;
    /// What has not been read yet has every colour, so it needs no look of its own.
    bool HasColor(int index, ColorSet color) const { return _colors[size_t(index)] & color && Read(index) & color; }
    /// How many neighbours in a row have the colour; the place itself does not count.
    int CountRun(int index, int step, ColorSet color) const
    {
        int count = 0;
        while (HasColor(index += step, color))
            ++count;
        return count;
    }
    ColorLine Measure(Engine::Vector2Int position, ColorSet color, Engine::Vector2Int step, int indexStep) const
    {
        const int index = GetIndex(position);
        const int before = CountRun(index, -indexStep, color);
        return { position - step * before, step, before + 1 + CountRun(index, indexStep, color) };
    }

    const MatchSystem& _system;
    const GridArea _area;
    int _width;
    int _height;
    mutable std::vector<ColorSet> _colors; ///< with the frame
};

}
