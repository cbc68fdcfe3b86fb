#include "engine/graphics/Texture.h"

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
    if (_load && !_reading.valid())
        _reading = std::async(std::launch::async, [this] { return ReadLevels(); });
}

std::vector<Bitmap> Texture::TakeLevels() { return _reading.valid() ? _reading.get() : ReadLevels(); }

std::vector<Bitmap> Texture::ReadLevels() const
{
    std::vector<Bitmap> levels { _load ? _load() : _pixels };
    while (int(levels.size()) < _settings.Levels)
        levels.push_back(levels.back().Halve());
    return levels;
}

void Texture::MarkChanged(RectInt area)
{
    if (_changed.Width == 0)
        _changed = area;
    else
        _changed = RectInt::Between({ std::min(_changed.X, area.X), std::min(_changed.Y, area.Y) },
            { std::max(_changed.GetXMax(), area.GetXMax()), std::max(_changed.GetYMax(), area.GetYMax()) });
}

}
