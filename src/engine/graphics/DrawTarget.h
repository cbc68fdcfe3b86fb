#pragma once

#include "engine/RectInt.h"

namespace Morvane::Engine {

/// A picture on the graphics card that is drawn into, upside down.
class DrawTarget final {
public:
    enum class Depth { None = 0, Kept = 1 };

    explicit DrawTarget(Depth depth)
        : _depth(depth)
    {
    }
    ~DrawTarget();
    DrawTarget(const DrawTarget&) = delete;

    Vector2Int GetSize() const { return _size; }
    /// What it shows is lost when the size is another.
    void SetSize(Vector2Int size);
    /// All that follows is drawn here.
    void Use() const;
    void CopyTo(const DrawTarget& other, const RectInt& area) const;
    void CopyToWindow() const;

private:
    /// The other place may be upside down.
    void Copy(unsigned frame, const RectInt& from, const RectInt& to) const;

    Depth _depth;
    unsigned _frame = 0;
    unsigned _colors = 0;
    unsigned _depths = 0;
    Vector2Int _size;
};

}
