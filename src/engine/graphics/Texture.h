#pragma once

#include "engine/Object.h"
#include "engine/RectInt.h"
#include "engine/graphics/Bitmap.h"

#include <functional>
#include <future>
#include <vector>

namespace Morvane::Engine {

/// Pixels that triangles are drawn with. They go to the graphics card when they are first needed.
class Texture final : public Object {
public:
    /// Colours are premultiplied. An opaque texture is drawn without blending.
    struct Settings {
        bool IsOpaque = false;
        int Levels = 1; ///< sizes for drawing it smaller, each half of the one before
        /// Of the coarsest picture on it. Sizes that are too large for the window are left out; with 0 they never are.
        float PixelsPerStageUnit = 0;
    };

    /// So much larger is the size that is drawn than the nearest one, as a power of two.
    static constexpr float Sharpness = 0.4f;

    /// The pixels are read on first use and not kept.
    Texture(Vector2Int size, Settings settings, std::function<Bitmap()> load);
    /// The pixels stay in memory, and what nothing shows yet may change.
    explicit Texture(Bitmap pixels);

    /// Begins to read the pixels beside the game, for what will be drawn soon.
    void Prepare();
    /// That has been done, and drawing it won't wait.
    bool IsPrepared() const;

    Vector2Int GetSize() const { return _size; }
    const Settings& GetSettings() const { return _settings; }

    Bitmap& GetPixels() { return _pixels; }
    void MarkChanged(RectInt area);

private:
    friend class Painter;

    /// The first size that the window has a use for.
    int FindFirstLevel() const;
    /// The pixels in their sizes, the largest first.
    std::vector<Bitmap> ReadLevels(int first) const;
    std::vector<Bitmap> TakeLevels();
    /// The window has grown since the pixels were taken.
    bool IsTooCoarse() const { return FindFirstLevel() < _firstLevel; }

    Vector2Int _size;
    Settings _settings;
    std::function<Bitmap()> _load;
    std::future<std::vector<Bitmap>> _reading;
    int _firstLevel = 0;
    Bitmap _pixels;
    RectInt _changed; ///< since the graphics card was last told
};

}
