#pragma once

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

struct Vector2 {
    float X = 0;
    float Y = 0;

    constexpr bool operator==(const Vector2&) const = default;
    constexpr Vector2 operator+(Vector2 other) const { return { X + other.X, Y + other.Y }; }
    constexpr Vector2 operator-(Vector2 other) const { return { X - other.X, Y - other.Y }; }
    constexpr Vector2 operator-() const { return { -X, -Y }; }
    constexpr Vector2 operator*(float factor) const { return { X * factor, Y * factor }; }
    constexpr Vector2 operator*(Vector2 other) const { return { X * other.X, Y * other.Y }; }
    constexpr Vector2 operator/(float divisor) const { return { X / divisor, Y / divisor }; }
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }

    constexpr float SquaredLength() const { return X * X + Y * Y; }
    float Length() const { return std::sqrt(SquaredLength()); }
};

struct Vector2Int {
    int X = 0;
    int Y = 0;

    constexpr bool operator==(const Vector2Int&) const = default;
    constexpr Vector2Int operator+(Vector2Int other) const { return { X + other.X, Y + other.Y }; }
    constexpr Vector2Int operator-(Vector2Int other) const { return { X - other.X, Y - other.Y }; }
    constexpr Vector2Int operator-() const { return { -X, -Y }; }
    constexpr Vector2Int operator*(int factor) const { return { X * factor, Y * factor }; }
    constexpr Vector2Int& operator+=(Vector2Int other) { return *this = *this + other; }
    constexpr explicit operator Vector2() const { return { float(X), float(Y) }; }
};

struct Vector3 {
    float X = 0;
    float Y = 0;
    float Z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0)
        : X(x)
        , Y(y)
        , Z(z)
    {
    }
    constexpr Vector3(Vector2 flat, float z = 0)
        : Vector3(flat.X, flat.Y, z)
    {
    }
    static constexpr Vector3 One() { return { 1, 1, 1 }; }

    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector3 operator+(Vector3 other) const { return { X + other.X, Y + other.Y, Z + other.Z }; }
    constexpr Vector3 operator-(Vector3 other) const { return { X - other.X, Y - other.Y, Z - other.Z }; }
    constexpr Vector3 operator-() const { return { -X, -Y, -Z }; }
    constexpr Vector3 operator*(float factor) const { return { X * factor, Y * factor, Z * factor }; }
    constexpr Vector3 operator*(Vector3 other) const { return { X * other.X, Y * other.Y, Z * other.Z }; }
    constexpr Vector3 operator/(float divisor) const { return { X / divisor, Y / divisor, Z / divisor }; }
    constexpr Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    constexpr Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }

    constexpr Vector2 Flat() const { return { X, Y }; }
    constexpr float SquaredLength() const { return X * X + Y * Y + Z * Z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// A zero vector stays zero.
    Vector3 Normalized() const
    {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector3();
    }
};

struct Vector4 {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 0;

    constexpr bool operator==(const Vector4&) const = default;
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.X * b.X + a.Y * b.Y; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.X * b.X + a.Y * b.Y + a.Z * b.Z; }
constexpr Vector3 Cross(Vector3 a, Vector3 b)
{
    return { a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X };
}

/// The weight is held within 0 and 1.
template <class Value>
constexpr Value Lerp(Value from, Value to, float weight)
{
    return from + (to - from) * std::clamp(weight, 0.f, 1.f);
}

}
