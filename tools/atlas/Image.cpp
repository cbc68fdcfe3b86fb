/*
 * Holds pixels in memory and fills them from SVG files, whose declared size is read when the
 * drawing is constructed. Drawing renders at twice the width and height and averages each group of
 * 2 by 2 dots into one pixel, which smooths the edges. The colours that come out are premultiplied
 * by alpha.
 */
#include "Image.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <fstream>
#include <memory>
#include <regex>
#include <stdexcept>

namespace Morvane::Tools {

namespace {

    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

    // Takes ownership of the surface. SDL returns null on failure, which becomes an exception with
    // the path in front of SDL's reason.
    Surface Checked(SDL_Surface* surface, const std::filesystem::path& path)
    {
        if (!surface)
            throw std::runtime_error(path.string() + ": " + SDL_GetError());
        return { surface, SDL_FreeSurface };
    }

}

Image::Image(int width, int height)
    : _width(width)
    , _height(height)
    , _pixels(size_t(width) * height)
{
}

bool Image::IsOpaque() const
{
    return std::all_of(_pixels.begin(), _pixels.end(), [](const Pixel& pixel) { return pixel[3] == 255; });
}

// The end is exclusive: from 2 to 5 gives the columns 2, 3 and 4. Both bounds must lie within the
// image.
Image Image::CutColumns(int from, int end) const
{
    Image part(end - from, _height);
    for (int y = 0; y < _height; ++y)
        std::copy_n(&At(from, y), part._width, &part.At(0, y));
    return part;
}

Drawing::Drawing(std::filesystem::path path)
    : _path(std::move(path))
{
    std::ifstream file(_path);
    const std::string text(std::istreambuf_iterator<char>(file), {});
    // The height must follow the width directly, and both must be bare numbers: "100" matches,
    // "100px" doesn't.
    static const std::regex head("<svg [^>]*\\bwidth=\"([0-9.]+)\" height=\"([0-9.]+)\"");
    std::smatch sizes;
    if (!std::regex_search(text, sizes, head))
        throw std::runtime_error(_path.string() + ": begins without <svg … width=\"…\" height=\"…\"");
    _width = std::stod(sizes[1]);
    _height = std::stod(sizes[2]);
}

Image Drawing::Draw(int width, int height) const
{
    SDL_RWops* file = SDL_RWFromFile(_path.c_str(), "rb");
    if (!file)
        throw std::runtime_error(_path.string() + ": " + SDL_GetError());
    const Surface drawn = Checked(IMG_LoadSizedSVG_RW(file, width * 2, height * 2), _path);
    SDL_RWclose(file);
    // This format has the bytes in the order R, G, B, A on every machine, so the fourth byte of a
    // dot is its alpha.
    const Surface surface = Checked(SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_RGBA32, 0), _path);

    Image image(width, height);
    // The surface may be smaller than asked for, so only pixels with all four dots are computed.
    for (int y = 0; y < std::min(height, surface->h / 2); ++y)
        for (int x = 0; x < std::min(width, surface->w / 2); ++x) {
            // Two rows down and two dots of four bytes to the right for each pixel. The pitch is
            // the length of a row in bytes, which may include padding.
            const uint8_t* upper = static_cast<const uint8_t*>(surface->pixels) + 2 * y * surface->pitch + 8 * x;
            const uint8_t* lower = upper + surface->pitch;
            const std::array<const uint8_t*, 4> dots { upper, upper + 4, lower, lower + 4 };
            std::array<int, 4> sum {};
            // Weighting by alpha keeps the colour of transparent dots out of the average.
            for (const uint8_t* dot : dots) {
                for (int i = 0; i < 3; ++i)
                    sum[i] += dot[i] * dot[3];
                sum[3] += dot[3] * 255;
            }
            // Adding half the divisor rounds to the nearest value. One opaque red dot beside three
            // transparent ones sums to 65025 in red and alpha alike, and (65025 + 510) / 1020
            // gives 64 for both.
            for (int i = 0; i < 4; ++i)
                image.At(x, y)[i] = uint8_t((sum[i] + 2 * 255) / (4 * 255));
        }
    return image;
}

}
