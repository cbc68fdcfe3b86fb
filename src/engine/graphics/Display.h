#pragma once

#include "engine/Rect.h"

#include <cstdint>

namespace Morvane::Engine {

/// Where the stage lies in the window. The game plays on an upright screen of at most 9:16, which fills the window's
/// height; a wider window shows more of the room on both sides.
class Display final {
public:
    /// Width of the stage, in stage units, in every window. Its height is at least 1920.
    static constexpr float StageWidth = 1080;
    static constexpr float StageHeight = 1920;
    static constexpr float StageUnitsPerWorldUnit = 112;

    static void SetWindowSize(Vector2Int pixels);
    static Vector2Int GetWindowSize() { return _windowSize; }

    /// The game's screen, in pixels. Screen points count from its lower left corner and may lie beside it.
    static Vector2Int GetSize() { return _size; }
    /// All that the window shows, as screen points.
    static Rect GetWindowArea();
    /// The same without what very flat windows have beyond: curtains, see `content/screens/sides.json`.
    static Rect GetPlayArea();
    /// Window points count from the upper left corner, as pointers report them.
    static Vector2 FromWindow(Vector2 point);

    static float GetPixelsPerStageUnit() { return float(_size.X) / StageWidth; }
    /// Grows with every change of the window's size.
    static uint32_t GetVersion() { return _version; }

private:
    static inline Vector2Int _windowSize { 1080, 1920 };
    static inline Vector2Int _size { 1080, 1920 };
    static inline uint32_t _version = 0;
};

}
