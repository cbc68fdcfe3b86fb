/*
 * Holds four widths, zero unless set, that compare field by field and add up to the room they take
 * from a rectangle.
 */
#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {

template <class T>
class TypeBuilder;

/// Widths along the four sides of a rectangle.
struct Margins {
    static void Describe(TypeBuilder<Margins>& type);

    constexpr bool operator==(const Margins&) const = default;
    constexpr Vector2 GetSize() const { return { Left + Right, Bottom + Top }; }

    float Left = 0;
    float Bottom = 0;
    float Right = 0;
    float Top = 0;
};

}
