#include "match3/rules/matching/MatchField.h"

#include "match3/board/GridSystem.h"
#include "match3/rules/matching/MatchSystem.h"

#include <utility>

namespace Morvane::Match3 {

namespace {

    constexpr ColorSet Unread = ~ColorSet(0);
    constexpr Engine::Vector2Int ToTheRight { 1, 0 };
    constexpr Engine::Vector2Int Upwards { 0, 1 };

}

MatchField::MatchField(const MatchSystem& system, GridArea area)
    : _system(system)
    , _area(area)
    , _width(system.GetGrid().GetWidth())
    , _height(system.GetGrid().GetHeight())
    , _colors(size_t(_width * _height), Unread)
{
}

ColorSet MatchField::GetColors(Engine::Vector2Int position) const
{
    if (position.X < 0 || position.Y < 0 || position.X >= _width || position.Y >= _height)
        return 0;
    auto& colors = At(position);
    if (colors == Unread)
        colors = _system.ReadMatchableColors(position, _area);
    return colors;
}

void MatchField::Swap(Engine::Vector2Int first, Engine::Vector2Int second)
{
    GetColors(first);
    GetColors(second);
    std::swap(At(first), At(second));
}

void MatchField::Forget() { _colors.assign(_colors.size(), Unread); }

int MatchField::CountRun(Engine::Vector2Int position, Engine::Vector2Int step, ColorSet color) const
{
    int count = 0;
    while (GetColors(position += step) & color)
        ++count;
    return count;
}

ColorLine MatchField::MeasureHorizontal(Engine::Vector2Int position, ColorSet color) const
{
    const int before = CountRun(position, -ToTheRight, color);
    return { position - ToTheRight * before, ToTheRight, before + 1 + CountRun(position, ToTheRight, color) };
}

ColorLine MatchField::MeasureVertical(Engine::Vector2Int position, ColorSet color) const
{
    const int before = CountRun(position, -Upwards, color);
    return { position - Upwards * before, Upwards, before + 1 + CountRun(position, Upwards, color) };
}

ColorCross MatchField::MeasureCross(Engine::Vector2Int position, ColorSet color) const
{
    return { position, color, MeasureHorizontal(position, color), MeasureVertical(position, color) };
}

}
