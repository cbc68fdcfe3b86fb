/*
 * Packs pictures into one square image, on shelves stacked from the top. Add pads the size, takes
 * the first shelf with enough height and room or opens a new one, copies the pixels and moves the
 * fill mark of the shelf on. Finish copies out the used part alone, so it needs at least one
 * successful Add before it.
 */
#include "Page.h"

#include <algorithm>

namespace Morvane::Tools {

namespace {

    /// With the repeated edge on both sides.
    int Padded(int size) { return (size + Page::Step - 1) / Page::Step * Page::Step + 2 * Page::Step; }

}

// A side may have up to 2032 pixels: that is already a multiple of 8, and the edges add 16 to make
// 2048.
bool Page::Fits(const Image& picture)
{
    return Padded(picture.GetWidth()) <= LargestSide && Padded(picture.GetHeight()) <= LargestSide;
}

std::optional<Page::Place> Page::Add(const Image& picture)
{
    const int width = Padded(picture.GetWidth()), height = Padded(picture.GetHeight());
    auto shelf = std::find_if(_shelves.begin(), _shelves.end(),
        [&](const Shelf& one) { return one.Height >= height && one.Used + width <= LargestSide; });
    if (shelf == _shelves.end()) {
        const int y = _shelves.empty() ? 0 : _shelves.back().Y + _shelves.back().Height;
        if (y + height > LargestSide)
            return std::nullopt;
        // Insert returns the new shelf, because growing the vector may move the others. Its height
        // is fixed from now on, so a taller picture needs another shelf.
        shelf = _shelves.insert(shelf, { y, height, 0 });
    }
    const Place place { shelf->Used + Step, shelf->Y + Step };
    Draw(picture, place, width, height);
    shelf->Used += width;
    return place;
}

void Page::Draw(const Image& picture, Place place, int width, int height)
{
    // Clamping repeats the nearest edge pixel, also in the columns and rows that come from
    // rounding up.
    for (int y = -Step; y < height - Step; ++y)
        for (int x = -Step; x < width - Step; ++x)
            _image.At(place.X + x, place.Y + y) =
                picture.At(std::clamp(x, 0, picture.GetWidth() - 1), std::clamp(y, 0, picture.GetHeight() - 1));
}

Image Page::Finish() const
{
    const int width = std::ranges::max(_shelves, {}, &Shelf::Used).Used;
    Image image(width, _shelves.back().Y + _shelves.back().Height);
    for (int y = 0; y < image.GetHeight(); ++y)
        for (int x = 0; x < image.GetWidth(); ++x)
            image.At(x, y) = _image.At(x, y);
    return image;
}

}
