#include "match3/rules/matching/MatchField.h"

#include "match3/board/GridSystem.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

MatchField::MatchField(const MatchSystem& system, GridArea area)
    : _system(system)
    , _area(system.GetGrid().GetBounds(area))
    , _width(system.GetGrid().GetWidth())
    , _height(system.GetGrid().GetHeight())
    , _colors(size_t(GetRowLength() * (_height + 2)))
{
    Forget();
}

void MatchField::Forget()
{
    for (int y = std::max(_area.Y, 0); y < std::min(_area.GetYMax(), _height); ++y)
        for (int x = std::max(_area.X, 0); x < std::min(_area.GetXMax(), _width); ++x)
            _colors[size_t(GetIndex({ x, y }))] = Unread;
}

ColorSet MatchField::ReadFromBoard(int index) const
{
    const Engine::Vector2Int position { index % GetRowLength() - 1, index / GetRowLength() - 1 };
    return _colors[size_t(index)] = _system.ReadMatchableColors(position);
}

}
