/*
 * Brings picture files into memory as rows without gaps, makes smaller copies of them and writes
 * them as PNG. Whatever SDL_image reads is brought to four bytes per pixel first, so the copying
 * needs to know one format only.
 */
#include "engine/graphics/Bitmap.h"

#include "engine/Error.h"
#include "engine/graphics/Qoi.h"
#include "engine/platform/MappedFile.h"

#include <SDL_image.h>

#include <algorithm>
#include <memory>

namespace Morvane::Engine {

using SurfaceOwner = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Bitmap::Bitmap(Vector2Int size, int channels)
    : Size(size)
    , Channels(channels)
    , Pixels(size_t(size.X) * size.Y * channels)
{
}

Bitmap Bitmap::Load(const std::filesystem::path& path)
{
    // The extension is compared letter for letter, so ".QOI" goes to SDL_image.
    if (path.extension() == ".qoi")
        return ReadQoi(MappedFile(path).GetBytes());
    SurfaceOwner read(IMG_Load(path.c_str()), SDL_FreeSurface);
    if (!read)
        throw InvalidDataError(path.string() + ": " + IMG_GetError());
    // This format has the bytes in the order red, green, blue, alpha on every machine.
    if (read->format->format != SDL_PIXELFORMAT_RGBA32)
        read.reset(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));

    Bitmap bitmap;
    bitmap.Size = { read->w, read->h };
    bitmap.Channels = 4;
    const size_t rowSize = size_t(read->w) * 4;
    bitmap.Pixels.reserve(rowSize * read->h);
    // The surface's rows may be padded, with a pitch greater than the row's size, so they are
    // copied one by one.
    for (int y = 0; y < read->h; ++y) {
        const auto* row = static_cast<const uint8_t*>(read->pixels) + y * read->pitch;
        bitmap.Pixels.insert(bitmap.Pixels.end(), row, row + rowSize);
    }
    return bitmap;
}

// Sizes are rounded down but stay at least 1: 5 by 1 becomes 2 by 1, and the fifth column is left
// out. At a height of 1 both source rows are the same one.
Bitmap Bitmap::Halve() const
{
    Bitmap half({ std::max(1, Size.X / 2), std::max(1, Size.Y / 2) }, Channels);
    for (int y = 0; y < half.Size.Y; ++y) {
        const uint8_t* upper = At(0, std::min(2 * y, Size.Y - 1));
        const uint8_t* lower = At(0, std::min(2 * y + 1, Size.Y - 1));
        const int next = Size.X > 1 ? Channels : 0;
        uint8_t* into = half.At(0, y);
        for (int x = 0; x < half.Size.X; ++x)
            for (int part = 0; part < Channels; ++part) {
                // Adding 2 rounds to the nearest: 10, 11, 11 and 11 give 45 / 4 = 11, where 43 / 4
                // would give 10.
                const int from = 2 * x * Channels + part;
                *into++ = uint8_t((upper[from] + upper[from + next] + lower[from] + lower[from + next] + 2) / 4);
            }
    }
    return half;
}

void Bitmap::SavePng(const std::filesystem::path& path) const
{
    // The surface only borrows the pixels, and freeing it leaves them alone.
    const SurfaceOwner surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(Pixels.data()), Size.X, Size.Y,
                                   32, Size.X * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (Channels != 4 || !surface || IMG_SavePNG(surface.get(), path.c_str()) != 0)
        throw IOError("Cannot write the picture " + path.string());
}

}
