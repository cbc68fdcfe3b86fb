/*
 * Makes rotations from an axis, from Euler degrees or from two directions, and applies, chains,
 * inverts and blends them. In a product the right factor turns first, as with matrices. Angles are
 * degrees outside and radians inside. Inverting and turning vectors rely on length 1, which
 * Between and Slerp restore by normalizing.
 */
#pragma once

#include "engine/Vector.h"

#include <numbers>

namespace Morvane::Engine {

constexpr float DegreesToRadians = std::numbers::pi_v<float> / 180;

/// A rotation.
struct Quaternion {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 1;

    constexpr bool operator==(const Quaternion&) const = default;

    static Quaternion AroundAxis(Vector3 axis, float degrees)
    {
        // A quaternion holds half the angle: 90 degrees about z gives about (0, 0, 0.707, 0.707).
        const Vector3 part = axis.Normalized() * std::sin(degrees * DegreesToRadians / 2);
        return { part.X, part.Y, part.Z, std::cos(degrees * DegreesToRadians / 2) };
    }
    static Quaternion AroundView(float degrees) { return AroundAxis({ 0, 0, 1 }, degrees); }
    /// Turns about z first, then x, then y.
    static Quaternion FromEuler(Vector3 degrees)
    {
        return AroundAxis({ 0, 1, 0 }, degrees.Y) * AroundAxis({ 1, 0, 0 }, degrees.X) * AroundView(degrees.Z);
    }
    /// The degrees that FromEuler makes this rotation of.
    Vector3 ToEuler() const
    {
        // In FromEuler's order, forward.Y is -sin(x), forward.X and forward.Z share the factor
        // cos(x), and so do right.Y and up.Y, so atan2 cancels it. The x that comes out lies
        // within -90 to 90: 100 about x alone comes back as 80, with y and z half turns.
        const Vector3 right = *this * Vector3(1, 0, 0);
        const Vector3 up = *this * Vector3(0, 1, 0);
        const Vector3 forward = *this * Vector3(0, 0, 1);
        // Rounding can push the sine just past 1, where asin gives NaN.
        return Vector3(std::asin(std::clamp(-forward.Y, -1.f, 1.f)), std::atan2(forward.X, forward.Z),
                   std::atan2(right.Y, up.Y)) /
            DegreesToRadians;
    }

    /// The shortest turn that brings one direction onto the other.
    static Quaternion Between(Vector3 from, Vector3 to)
    {
        from = from.Normalized();
        to = to.Normalized();
        const float cosine = Dot(from, to);
        if (cosine < -0.99999f)
            return AroundAxis(std::abs(from.Z) < 0.9f ? Vector3(0, 0, 1) : Vector3(0, 1, 0), 180);
        // The cross product has the sine as its length. Together with 1 + cosine it is a multiple
        // of the half-angle quaternion, so no trigonometry is needed: x onto y gives (0, 0, 1, 1)
        // before normalizing.
        const Vector3 axis = Cross(from, to);
        return Quaternion { axis.X, axis.Y, axis.Z, 1 + cosine }.Normalized();
    }

    constexpr Quaternion Inverse() const { return { -X, -Y, -Z, W }; }
    Quaternion Normalized() const
    {
        const float length = std::sqrt(X * X + Y * Y + Z * Z + W * W);
        return { X / length, Y / length, Z / length, W / length };
    }

    constexpr Quaternion operator*(Quaternion b) const
    {
        return { W * b.X + X * b.W + Y * b.Z - Z * b.Y, W * b.Y - X * b.Z + Y * b.W + Z * b.X,
            W * b.Z + X * b.Y - Y * b.X + Z * b.W, W * b.W - X * b.X - Y * b.Y - Z * b.Z };
    }
    constexpr Vector3 operator*(Vector3 vector) const
    {
        const Vector3 axis(X, Y, Z);
        // Gives the same as q * v * inverse(q) with less work. A half turn about z takes (1, 0, 0)
        // to turned = (0, 2, 0), and the last term adds (-2, 0, 0).
        const Vector3 turned = Cross(axis, vector) * 2;
        return vector + turned * W + Cross(axis, turned);
    }
};

/// Turns the shortest way round.
inline Quaternion Slerp(Quaternion from, Quaternion to, float weight)
{
    // A quaternion and its negative are the same rotation. A negative cosine means the long way
    // round, so b changes sign below.
    const float cosine = from.X * to.X + from.Y * to.Y + from.Z * to.Z + from.W * to.W;
    const float angle = std::acos(std::min(std::abs(cosine), 1.f));
    // For tiny angles the sine in the divisor nears 0, so plain linear weights take over.
    const bool isTiny = angle < 1e-3f;
    const float a = isTiny ? 1 - weight : std::sin((1 - weight) * angle) / std::sin(angle);
    const float b = (isTiny ? weight : std::sin(weight * angle) / std::sin(angle)) * (cosine < 0 ? -1.f : 1.f);
    return Quaternion { a * from.X + b * to.X, a * from.Y + b * to.Y, a * from.Z + b * to.Z, a * from.W + b * to.W }
        .Normalized();
}

}
