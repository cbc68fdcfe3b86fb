/*
 * Hands out a texture's pixels as a row of bitmaps, each half as large as the one before. Prepare
 * reads them on another thread, and TakeLevels collects that result or, without one, reads them on
 * the spot.
 */
#include "engine/graphics/Texture.h"

#include "engine/graphics/Display.h"

#include <algorithm>
#include <chrono>
#include <cmath>

namespace Morvane::Engine {

Texture::Texture(Vector2Int size, Settings settings, std::function<Bitmap()> load)
    : _size(size)
    , _settings(settings)
    , _load(std::move(load))
{
}

Texture::Texture(Bitmap pixels)
    : _size(pixels.Size)
    , _pixels(std::move(pixels))
{
}

void Texture::Prepare()
{
    // The level is found here, before the thread starts, so the thread doesn't ask the display.
    if (_load && !_reading.valid())
        _reading = std::async(std::launch::async, [this, first = FindFirstLevel()] { return ReadLevels(first); });
}

bool Texture::IsPrepared() const
{
    return _reading.valid() && _reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

std::vector<Bitmap> Texture::TakeLevels()
{
    auto levels = _reading.valid() ? _reading.get() : ReadLevels(FindFirstLevel());
    _firstLevel = 0;
    // Finds the level again from the width: 2048 against 512 gives 2.
    while (_size.X >> _firstLevel > levels[0].Size.X)
        ++_firstLevel;
    return levels;
}

int Texture::FindFirstLevel() const
{
    if (_settings.PixelsPerStageUnit <= 0)
        return 0;
    // Four times too many pixels give 2 - 0.4 = 1.6, rounded to level 2.
    const float shrinking = std::log2(_settings.PixelsPerStageUnit / Display::GetPixelsPerStageUnit()) - Sharpness;
    return std::clamp(int(std::lround(shrinking)), 0, _settings.Levels - 1);
}

std::vector<Bitmap> Texture::ReadLevels(int first) const
{
    std::vector<Bitmap> levels;
    levels.push_back(_load ? _load() : Bitmap(_pixels));
    const int end = _settings.IsOpaque ? first + 1 : _settings.Levels; // nobody sees a background from afar
    for (int level = 1; level < end; ++level) {
        levels.push_back(levels.back().Halve());
        // With first 2 and four levels, 2 and 3 remain.
        if (level <= first)
            levels.erase(levels.begin());
    }
    return levels;
}

void Texture::MarkChanged(RectInt area) { _changed = _changed.GetHull(area); }

}
