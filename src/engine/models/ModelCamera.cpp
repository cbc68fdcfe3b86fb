/*
 * Maps points of the body's space onto the plane through the target, and places on that plane back
 * to rays from the eye. See and GetView express the same mapping, once as a formula and once as a
 * matrix, and GetWay undoes it, so a change to one concerns all three.
 */
#include "engine/models/ModelCamera.h"

#include "engine/Quaternion.h"

#include <cmath>

namespace Morvane::Engine {

ViewMatrix Multiply(const ViewMatrix& outer, const ViewMatrix& inner)
{
    // Columns lie one after another, and the sums below need to start from zero.
    ViewMatrix product {};
    for (size_t column = 0; column < 4; ++column)
        for (size_t row = 0; row < 4; ++row)
            for (size_t i = 0; i < 4; ++i)
                product[column * 4 + row] += outer[i * 4 + row] * inner[column * 4 + i];
    return product;
}

// Each direction builds on the one before. The eye must not stand straight above or below the
// target, where the first cross product has no length.
ModelCamera::ModelCamera(Vector3 eye, Vector3 target, float angle)
    : _eye(eye)
    , _target(target)
    , _zoom(1 / std::tan(angle / 2 * DegreesToRadians))
    , _back((eye - target).Normalized())
    , _right(Cross({ 0, 1, 0 }, _back).Normalized())
    , _up(Cross(_back, _right))
{
}

Vector2 ModelCamera::See(Vector3 point) const
{
    const Vector3 way = point - _eye;
    // With the target 10 away and the point 5, nearer is 2: the point's offset is seen twice as
    // large.
    const float nearer = (_target - _eye).Length() / -Dot(way, _back);
    return _target.Flat() + Vector2 { Dot(way, _right), Dot(way, _up) } * nearer;
}

Vector3 ModelCamera::GetWay(Vector2 seen) const
{
    const Vector2 offset = seen - _target.Flat();
    return (_target + _right * offset.X + _up * offset.Y - _eye).Normalized();
}

ViewMatrix ModelCamera::GetView() const
{
    constexpr float Near = 1;
    constexpr float Far = 30;
    const ViewMatrix sight { _right.X, _up.X, _back.X, 0, _right.Y, _up.Y, _back.Y, 0, _right.Z, _up.Z, _back.Z, 0,
        -Dot(_right, _eye), -Dot(_up, _eye), -Dot(_back, _eye), 1 };
    const ViewMatrix lens { _zoom, 0, 0, 0, 0, _zoom, 0, 0, 0, 0, (Far + Near) / (Near - Far), -1, 0, 0,
        2 * Far * Near / (Near - Far), 0 };
    const float scale = (_eye - _target).Length() / _zoom; // what half of the picture's height shows at the target
    // The target stands in the last column, so it is multiplied by w and comes out unchanged after
    // the division by w.
    const ViewMatrix laid { scale, 0, 0, 0, 0, scale, 0, 0, 0, 0, 1, 0, _target.X, _target.Y, 0, 1 };
    return Multiply(laid, Multiply(lens, sight));
}

}
