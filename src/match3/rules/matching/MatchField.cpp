/*
 * Keeps the board's colours in one flat array with an empty frame, filled on demand or all at once
 * by ReadAll.
 */
#include "match3/rules/matching/MatchField.h"

#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

MatchField::MatchField(const MatchSystem& system, GridArea area)
    : _system(system)
    , _area(area)
    , _width(system.GetGrid().GetWidth())
    , _height(system.GetGrid().GetHeight())
    , _colors(size_t(GetRowLength() * (_height + 2 * FrameHeight)))
{
    // The array starts with zeros, and only places inside the area become unread. The frame and
    // the rest of the board stay empty and are never looked up.
    Forget();
}

void MatchField::Exchange(Engine::Vector2Int first, Engine::Vector2Int second)
{
    // Reading both first matters: an unread mark, if moved, would later fetch the place's own
    // colour from the board and lose the exchange.
    const auto ofFirst = GetColors(first);
    _colors[size_t(GetIndex(first))] = GetColors(second);
    _colors[size_t(GetIndex(second))] = ofFirst;
}

void MatchField::Forget()
{
    const auto bounds = _system.GetGrid().GetBounds(_area);
    // Clipped to the board, so that the frame is not marked unread. Exchanges made within the area
    // are dropped as well.
    const int start = std::max(bounds.X, 0);
    const int width = std::min(bounds.GetXMax(), _width) - start;
    for (int y = std::max(bounds.Y, 0); y < std::min(bounds.GetYMax(), _height); ++y)
        std::fill_n(_colors.begin() + GetIndex({ start, y }), width, Unread);
}

const std::vector<ColorSet>& MatchField::ReadAll()
{
    std::ranges::fill(_colors, 0); // also the holes
    for (const auto& cell : _system.GetGrid().GetCells(_area))
        _colors[size_t(GetIndex(cell->GetGridPosition()))] = _system.ReadMatchableColors(*cell);
    return _colors;
}

ColorSet MatchField::ReadFromBoard(int index) const
{
    // Undoes GetIndex: on a board 8 wide a row takes 10, so index 44 is position (3, 2). A place
    // without a cell is stored as 0 and not asked for again.
    const Engine::Vector2Int position { index % GetRowLength() - FrameWidth, index / GetRowLength() - FrameHeight };
    const auto* cell = _system.GetGrid().GetCell(position).Get();
    return _colors[size_t(index)] = cell ? _system.ReadMatchableColors(*cell) : 0;
}

}
