/*
 * Centres the upright stage in the window and converts window areas and pointer points into screen
 * points of that stage.
 */
#include "engine/graphics/Display.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

void Display::SetWindowSize(Vector2Int pixels)
{
    pixels = { std::max(pixels.X, 1), std::max(pixels.Y, 1) };
    if (pixels == _windowSize)
        return;
    ++_version;
    _windowSize = pixels;
    // In a window of 1920 by 1080 this is lround(607.5) = 608, so the stage is 608 by 1080 and
    // GetWindowArea begins at (608 - 1920) / 2 = -656.
    const int widest = std::max(1, int(std::lround(float(_windowSize.Y) * StageWidth / StageHeight)));
    _size = { std::min(_windowSize.X, widest), _windowSize.Y };
}

Rect Display::GetWindowArea()
{
    return { float(_size.X - _windowSize.X) / 2, 0, float(_windowSize.X), float(_windowSize.Y) };
}

Rect Display::GetPlayArea()
{
    constexpr float FlattestShape = 2.9f;
    const Rect window = GetWindowArea();
    return Rect::Around(window.GetCenter(), { std::min(window.Width, window.Height * FlattestShape), window.Height });
}

Vector2 Display::FromWindow(Vector2 point)
{
    return GetWindowArea().GetMin() + Vector2 { point.X, float(_windowSize.Y) - point.Y };
}

}
