#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {

/// An upright box in space: its centre and half its size.
struct Bounds {
    Vector3 Center;
    Vector3 Extents;

    static constexpr Bounds Between(Vector3 min, Vector3 max) { return { (min + max) / 2, (max - min) / 2 }; }

    constexpr bool operator==(const Bounds&) const = default;

    constexpr Vector3 GetMin() const { return Center - Extents; }
    constexpr Vector3 GetMax() const { return Center + Extents; }
    constexpr Vector3 GetSize() const { return Extents * 2; }
};

}
