/*
 * A plain colour value, opaque white by default, whose arithmetic works on each channel, alpha
 * included.
 */
#pragma once

namespace Morvane::Engine {

/// Straight (not premultiplied) colour, each part from 0 to 1.
struct Color {
    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color WithAlpha(float alpha) const { return { R, G, B, alpha }; }
    // Nothing is clamped: 0.8 + 0.5 gives 1.3, and the difference of two opaque colours has an
    // alpha of 0.
    constexpr Color operator+(Color other) const { return { R + other.R, G + other.G, B + other.B, A + other.A }; }
    constexpr Color operator-(Color other) const { return { R - other.R, G - other.G, B - other.B, A - other.A }; }
    constexpr Color operator*(float factor) const { return { R * factor, G * factor, B * factor, A * factor }; }
    constexpr Color operator*(Color other) const { return { R * other.R, G * other.G, B * other.B, A * other.A }; }
};

}
