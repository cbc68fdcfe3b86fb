#pragma once

#include "Coat.h"
#include "Shape.h"

#include <cstdint>
#include <vector>

namespace Morvane::Tools {

struct Point {
    Vector3 Place;
    Vector3 Normal;
    Coat Fur;
    float Openness = 1;
    Vector2 Picture; ///< of a patch, from -1 to 1
    Skin Bones;
};

struct Triangles {
    std::vector<Point> Points;
    std::vector<uint32_t> Corners;
};

/// A closed surface as even triangles.
Triangles Wrap(const Shape& shape, const Surface& surface);
Triangles Wrap(const Shape& shape, const Patch& patch);

}
