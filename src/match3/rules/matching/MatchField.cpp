#include "match3/rules/matching/MatchField.h"

#include "match3/board/GridSystem.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

namespace {

    constexpr Engine::Vector2Int ToTheRight { 1, 0 };
    constexpr Engine::Vector2Int Upwards { 0, 1 };

}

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
    return _system.ReadMatchableColors({ index % GetRowLength() - 1, index / GetRowLength() - 1 });
}

void MatchField::Swap(Engine::Vector2Int first, Engine::Vector2Int second)
{
    const int firstIndex = GetIndex(first);
    const int secondIndex = GetIndex(second);
    Read(firstIndex);
    Read(secondIndex);
    std::swap(_colors[size_t(firstIndex)], _colors[size_t(secondIndex)]);
}

ColorLine MatchField::MeasureHorizontal(Engine::Vector2Int position, ColorSet color) const
{
    const int index = GetIndex(position);
    const int before = CountRun(index, -1, color);
    return { position - ToTheRight * before, ToTheRight, before + 1 + CountRun(index, 1, color) };
}

ColorLine MatchField::MeasureVertical(Engine::Vector2Int position, ColorSet color) const
{
    const int index = GetIndex(position);
    const int before = CountRun(index, -GetRowLength(), color);
    return { position - Upwards * before, Upwards, before + 1 + CountRun(index, GetRowLength(), color) };
}

}
