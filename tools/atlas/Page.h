#pragma once

#include "Image.h"

#include <optional>

namespace Morvane::Tools {

/// One texture, filled with pictures in shelves from above.
class Page {
public:
    struct Place {
        int X, Y;
    };

    /// Pictures begin on multiples of this and are surrounded by at least as many pixels that repeat their edge.
    /// So neighbours stay apart in the whole picture and in the three smaller ones that are each half as large.
    static constexpr int Step = 8;
    static constexpr int Levels = 4;
    static constexpr int LargestSide = 2048;

    static bool Fits(const Image& picture);

    /// Where the picture lies now, or nothing if it found no room. Give the tallest first.
    std::optional<Place> Add(const Image& picture);

    /// Cut off beside and below the shelves.
    Image Finish() const;

private:
    struct Shelf {
        int Y, Height, Used;
    };

    void Draw(const Image& picture, Place place, int width, int height);

    Image _image { LargestSide, LargestSide };
    std::vector<Shelf> _shelves;
};

}
