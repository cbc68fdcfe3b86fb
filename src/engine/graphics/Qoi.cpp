/*
 * Decodes a QOI file into a bitmap of four bytes a pixel, in one pass. Each code changes the pixel
 * before it, recalls one of 64 known ones, or repeats the last. Head and size are checked before
 * the bitmap is made, and the loop ends when the bitmap is full or the codes run out.
 */
#include "engine/graphics/Qoi.h"

#include "engine/Error.h"

#include <array>
#include <cstring>

namespace Morvane::Engine {

namespace {

    constexpr size_t HeadLength = 14;
    constexpr size_t EndLength = 8; ///< longer than any code, so that a broken file is not read beyond its end

    int ReadNumber(const uint8_t* bytes) { return bytes[0] << 24 | bytes[1] << 16 | bytes[2] << 8 | bytes[3]; }

}

Bitmap ReadQoi(std::span<const std::byte> file)
{
    const auto* next = reinterpret_cast<const uint8_t*>(file.data());
    if (file.size() < HeadLength + EndLength || std::memcmp(next, "qoif", 4) != 0)
        throw InvalidDataError("not a picture in the QOI format");
    const uint8_t* const end = next + file.size() - EndLength;
    const Vector2Int size { ReadNumber(next + 4), ReadNumber(next + 8) };
    constexpr int Longest = 1 << 14;
    // At most 16384 a side, the bitmap stays within 2^30 bytes.
    if (size.X <= 0 || size.Y <= 0 || size.X > Longest || size.Y > Longest)
        throw InvalidDataError("a picture without a sound size");
    next += HeadLength;

    Bitmap bitmap(size, 4);
    uint8_t* into = bitmap.Pixels.data();
    uint8_t* const last = into + bitmap.Pixels.size();
    std::array<std::array<uint8_t, 4>, 64> known {};
    std::array<uint8_t, 4> pixel { 0, 0, 0, 255 };
    while (into != last && next < end) {
        const int code = *next++;
        int count = 1;
        // Has to be tested before the repeats: 0xFE and 0xFF would otherwise pass for runs of 63
        // and 64.
        if (code >= 0xFE) { // colour, or colour and coverage
            const size_t length = code == 0xFE ? 3 : 4;
            std::memcpy(pixel.data(), next, length);
            next += length;
        } else if (code >= 0xC0)
            count = (code & 63) + 1;
        else if (code >= 0x80) { // how much more green, and how much more still of the others
            // The codes 0xA5 and 0x9A give green 37 - 32 = 5 more, red 5 - 8 + 9 = 6 more and blue
            // 5 - 8 + 10 = 7 more. Sums wrap around within a byte.
            const int green = (code & 63) - 32;
            const int others = *next++;
            pixel[0] = uint8_t(pixel[0] + green - 8 + (others >> 4));
            pixel[1] = uint8_t(pixel[1] + green);
            pixel[2] = uint8_t(pixel[2] + green - 8 + (others & 15));
        } else if (code >= 0x40)
            for (size_t part = 0; part < 3; ++part)
                pixel[part] = uint8_t(pixel[part] + (code >> (4 - 2 * part) & 3) - 2);
        else
            pixel = known[size_t(code)];
        // The slot follows from the colour itself, so the file needn't say where a pixel was put.
        // Black with full coverage goes to 2805 % 64 = 53.
        known[size_t(pixel[0] * 3 + pixel[1] * 5 + pixel[2] * 7 + pixel[3] * 11) % known.size()] = pixel;
        // A run that is longer than the room left is cut off at the bitmap's end.
        for (; count > 0 && into != last; --count, into += 4)
            std::memcpy(into, pixel.data(), 4);
    }
    return bitmap;
}

}
