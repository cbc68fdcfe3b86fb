#pragma once

#include "engine/RectInt.h"

namespace Morvane::Match3 {

/// Something that covers several cells and may lie anywhere, in one of two orientations.
class IPlaceable {
public:
    virtual ~IPlaceable() = default;

    /// The cells that it covers now.
    virtual Engine::RectInt GetBounds() const = 0;
    /// By its lower left cell.
    virtual void Place(Engine::Vector2Int gridPosition) = 0;
    /// There, or back again.
    virtual void Rotate() = 0;
};

}
