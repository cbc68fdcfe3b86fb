#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {

enum class Axis { Horizontal = 0, Vertical = 1 };

constexpr float Along(Axis axis, Vector2 value) { return axis == Axis::Horizontal ? value.X : value.Y; }

/// The room that something asks for along one axis. Below 0: it has no opinion.
struct LayoutSize {
    float Minimum = -1;
    float Preferred = -1;
    /// Its share of the room that is left over.
    float Flexible = -1;
};

/// Tells layout groups and content fitters how much room its object needs.
class ILayoutElement {
public:
    virtual ~ILayoutElement() = default;

    virtual LayoutSize GetLayoutSize(Axis axis) const = 0;
    /// Where several on one object have an opinion, the greatest priority counts.
    virtual int GetLayoutPriority() const { return 0; }
};

}
