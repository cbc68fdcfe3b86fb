#pragma once

#include "engine/RectInt.h"
#include "match3/board/chip/ChipTagLookup.h"

#include <utility>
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
};

/// The colours on the board for one question: read when first asked for, and free to be exchanged without touching a
/// chip.
class MatchField {
public:
    MatchField(const MatchSystem& system, GridArea area);

    /// None outside the area, and where no chip can take part in a match.
    ColorSet GetColors(Engine::Vector2Int position) const { return IsOnBoard(position) ? Read(GetIndex(position)) : 0; }
    /// Both must be on the board.
    void Swap(Engine::Vector2Int first, Engine::Vector2Int second);
    /// The board has changed.
    void Forget();

    // Lines through a position on the board
    /// The chips of both lines together; the one in the middle counts for both.
    int CountCross(Engine::Vector2Int position, ColorSet color) const
    {
        const int index = GetIndex(position);
        const int row = GetRowLength();
        return 2 + CountRun(index, -1, color) + CountRun(index, 1, color) + CountRun(index, -row, color) +
            CountRun(index, row, color);
    }
    ColorCross MeasureCross(Engine::Vector2Int position, ColorSet color) const
    {
        return { position, color, MeasureHorizontal(position, color), MeasureVertical(position, color) };
    }
    ColorLine MeasureHorizontal(Engine::Vector2Int position, ColorSet color) const;
    ColorLine MeasureVertical(Engine::Vector2Int position, ColorSet color) const;

private:
    static constexpr ColorSet Unread = ~ColorSet(0);

    bool IsOnBoard(Engine::Vector2Int position) const
    {
        return position.X >= 0 && position.Y >= 0 && position.X < _width && position.Y < _height;
    }
    int GetIndex(Engine::Vector2Int position) const { return position.X + 1 + (position.Y + 1) * GetRowLength(); }
    int GetRowLength() const { return _width + 2; }

    ColorSet Read(int index) const
    {
        auto& colors = _colors[size_t(index)];
        return colors == Unread ? colors = ReadFromBoard(index) : colors;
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

    const MatchSystem& _system;
    Engine::RectInt _area;
    int _width;
    int _height;
    mutable std::vector<ColorSet> _colors; ///< by rows, with an empty frame around the board
};

}
