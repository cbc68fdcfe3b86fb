#pragma once

#include "engine/Vector.h"
#include "engine/graphics/DrawList.h"

namespace Morvane::Engine {

/// A lens through which a body is seen, in the body's own space. What lies as far away as the target is seen in its
/// true size.
class ModelCamera final {
public:
    ModelCamera() = default;
    /// The angle is that of the picture's height, in degrees.
    ModelCamera(Vector3 eye, Vector3 target, float angle);

    Vector3 GetEye() const { return _eye; }
    /// Where a point is seen.
    Vector2 See(Vector3 point) const;
    /// From the eye to all that is seen at a place.
    Vector3 GetWay(Vector2 seen) const;

    /// What is seen at the target stands there in the flat world, too.
    ViewMatrix GetView() const;

private:
    Vector3 _eye;
    Vector3 _target;
    float _zoom = 1;
    Vector3 _back;
    Vector3 _right;
    Vector3 _up;
};

/// The inner one first.
ViewMatrix Multiply(const ViewMatrix& outer, const ViewMatrix& inner);

}
