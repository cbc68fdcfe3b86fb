/*
 * Builds, applies, chains and inverts placements, with the three axes as the columns of a 3x3
 * part. A point goes through Direction and then gains the position. The product sends the inner
 * matrix's columns through the same two methods, so `outer * inner` applies the inner one first.
 */
#pragma once

#include "engine/Quaternion.h"

namespace Morvane::Engine {

/// An affine placement: three axes and a position.
struct Matrix {
    Vector3 Right = { 1, 0, 0 };
    Vector3 Up = { 0, 1, 0 };
    Vector3 Forward = { 0, 0, 1 };
    Vector3 Position;

    static Matrix Of(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        // Needs a rotation of length 1. Each axis is the turned unit vector times its scale: a
        // half turn about z, (0, 0, 1, 0), makes Right (1 - 2, 0, 0) = (-1, 0, 0).
        const auto& [x, y, z, w] = rotation;
        return { Vector3(1 - 2 * (y * y + z * z), 2 * (x * y + w * z), 2 * (x * z - w * y)) * scale.X,
            Vector3(2 * (x * y - w * z), 1 - 2 * (x * x + z * z), 2 * (y * z + w * x)) * scale.Y,
            Vector3(2 * (x * z + w * y), 2 * (y * z - w * x), 1 - 2 * (x * x + y * y)) * scale.Z, position };
    }

    constexpr bool operator==(const Matrix&) const = default;
    constexpr bool HasSameAxes(const Matrix& other) const
    {
        return Right == other.Right && Up == other.Up && Forward == other.Forward;
    }

    constexpr Vector3 Direction(Vector3 vector) const { return Right * vector.X + Up * vector.Y + Forward * vector.Z; }
    constexpr Vector3 Point(Vector3 point) const { return Direction(point) + Position; }
    constexpr Matrix operator*(const Matrix& inner) const
    {
        return { Direction(inner.Right), Direction(inner.Up), Direction(inner.Forward), Point(inner.Position) };
    }

    /// A flattened matrix (scale 0) has no inverse and gives zeros.
    constexpr Matrix Inverse() const
    {
        const float determinant = Dot(Right, Cross(Up, Forward));
        const float factor = determinant != 0 ? 1 / determinant : 0;
        const Vector3 a = Cross(Up, Forward) * factor;
        const Vector3 b = Cross(Forward, Right) * factor;
        const Vector3 c = Cross(Right, Up) * factor;
        // The cross products are the rows of the inverse, but the struct holds columns, hence the
        // transposed order.
        Matrix inverse { { a.X, b.X, c.X }, { a.Y, b.Y, c.Y }, { a.Z, b.Z, c.Z }, {} };
        // The old position must land on the origin: with scale 2 and position (4, 0, 0), the axes
        // shrink to 0.5 and this gives (-2, 0, 0).
        inverse.Position = -inverse.Direction(Position);
        return inverse;
    }
};

}
