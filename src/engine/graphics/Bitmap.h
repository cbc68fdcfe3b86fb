#pragma once

#include "engine/Vector.h"

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Morvane::Engine {

/// Pixels in memory, the uppermost row first: one byte each for coverage, four for colour.
struct Bitmap {
    Bitmap() = default;
    Bitmap(Vector2Int size, int channels);

    /// Throws when the file is no picture.
    static Bitmap Load(const std::filesystem::path& path);
    void SavePng(const std::filesystem::path& path) const;

    /// Half as wide and high; each pixel is the mean of four.
    Bitmap Halve() const;

    uint8_t* At(int x, int y) { return &Pixels[(size_t(y) * Size.X + x) * Channels]; }
    const uint8_t* At(int x, int y) const { return &Pixels[(size_t(y) * Size.X + x) * Channels]; }

    Vector2Int Size;
    int Channels = 0;
    std::vector<uint8_t> Pixels;
};

}
