#pragma once

#include "engine/Vector.h"

#include <cstdint>
#include <vector>

namespace Morvane::Match3 {

class MatchSystem;
enum class GridArea;

/// One bit for each colour of the game.
using ColorSet = uint32_t;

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
    ColorSet GetColors(Engine::Vector2Int position) const;
    void Swap(Engine::Vector2Int first, Engine::Vector2Int second);
    /// The board has changed.
    void Forget();

    ColorLine MeasureHorizontal(Engine::Vector2Int position, ColorSet color) const;
    ColorLine MeasureVertical(Engine::Vector2Int position, ColorSet color) const;
    ColorCross MeasureCross(Engine::Vector2Int position, ColorSet color) const;

private:
    /// How many neighbours in a row have the colour; the position itself does not count.
    int CountRun(Engine::Vector2Int position, Engine::Vector2Int step, ColorSet color) const;
    ColorSet& At(Engine::Vector2Int position) const { return _colors[size_t(position.X + position.Y * _width)]; }

    const MatchSystem& _system;
    GridArea _area;
    int _width;
    int _height;
    mutable std::vector<ColorSet> _colors; ///< all bits for what has not been read yet
};

}
