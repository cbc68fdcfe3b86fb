#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <vector>

namespace Morvane::Tools {

/// Pixels with premultiplied alpha, from the top row down.
class Image {
public:
    using Pixel = std::array<uint8_t, 4>;

    Image(int width, int height);

    int GetWidth() const { return _width; }
    int GetHeight() const { return _height; }
    bool IsOpaque() const;
    Image CutColumns(int from, int end) const;

    Pixel& At(int x, int y) { return _pixels[size_t(y) * _width + x]; }
    const Pixel& At(int x, int y) const { return _pixels[size_t(y) * _width + x]; }

private:
    int _width;
    int _height;
    std::vector<Pixel> _pixels;
};

/// A vector drawing.
class Drawing {
public:
    explicit Drawing(std::filesystem::path path);

    double GetWidth() const { return _width; }
    double GetHeight() const { return _height; }

    /// Drawn at twice the size and halved, which makes visibly smoother edges.
    Image Draw(int width, int height) const;

private:
    std::filesystem::path _path;
    double _width;
    double _height;
};

}
