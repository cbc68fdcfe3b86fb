#pragma once

#include "engine/RectInt.h"

namespace Morvane::Engine {

/// A picture on the graphics card that is drawn into, upside down.
class DrawTarget final {
public:
    DrawTarget() = default;
    ~DrawTarget();
    DrawTarget(const DrawTarget&) = delete;

    Vector2Int GetSize() const { return _size; }
    /// What it shows is lost when the size is another.
    void SetSize(Vector2Int size);
    /// Becomes at least so large. It grows in steps, since each costs as much as drawing.
    void MakeRoom(Vector2Int size);
    /// All that follows is drawn here.
    void Use() const;
    /// The same for what hides itself by its depth. Without a graphics card that makes everything slower.
    void UseWithDepth();
    void CopyTo(const DrawTarget& other, const RectInt& area) const { CopyTo(other, area, area.GetMin()); }
    void CopyTo(const DrawTarget& other, const RectInt& area, Vector2Int place) const;
    /// This one must have been used with depth.
    void CopyWithDepthTo(DrawTarget& other, const RectInt& area) const;
    /// Wants a window of the same size.
    void CopyToWindow(const RectInt& area) const;

private:
    /// The other place may be upside down.
    static void Copy(unsigned fromFrame, const RectInt& from, unsigned toFrame, const RectInt& to, unsigned what);

    unsigned _frame = 0;
    unsigned _colors = 0;
    Vector2Int _size;
    unsigned _deepFrame = 0; ///< draws into the same colours
    unsigned _depths = 0;
    Vector2Int _depthSize;
};

}
