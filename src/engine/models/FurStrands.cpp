/*
 * Paints a tile of random noise in two layers: hairs as small domes, and clumps blended between
 * the points of a coarser grid. Both layers look up their cells through Wrap, so the left edge
 * continues the right one and the top the bottom. One generator serves the hairs first and then
 * the clumps, so a change to Hairs changes the clumps too.
 */
#include "engine/models/FurStrands.h"

#include <algorithm>
#include <random>

namespace Morvane::Engine {

namespace {

    constexpr int Size = 256;
    constexpr int Hairs = 32; ///< in a row
    constexpr int Clumps = 16;

    // Good for an index down to -count: of 32 cells, -1 gives 31 and 32 gives 0.
    int Wrap(int index, int count) { return (index + count) % count; }

    float Blend(float from, float to, float part) { return Lerp(from, to, part * part * (3 - 2 * part)); }

    /// Each hair stands somewhere in its own cell.
    float GetHairHeight(const std::vector<Vector3>& hairs, Vector2 place)
    {
        float height = 0;
        for (int neighbour = 0; neighbour < 9; ++neighbour) {
            const int x = int(place.X) + neighbour % 3 - 1;
            const int y = int(place.Y) + neighbour / 3 - 1;
            const Vector3 hair = hairs[size_t(Wrap(y, Hairs) * Hairs + Wrap(x, Hairs))];
            // Measured from the unwrapped cell: at column 0 the left neighbour's hair comes from
            // column 31 but stands at -1, right beside the place.
            const Vector2 way = place - Vector2 { float(x), float(y) } - hair.Flat();
            height = std::max(height, hair.Z * (1 - way.SquaredLength() * 0.9f));
        }
        return height;
    }

    float GetClump(const std::vector<float>& clumps, Vector2 place)
    {
        const int x = int(place.X);
        const int y = int(place.Y);
        const auto get = [&](int column, int row) {
            return clumps[size_t(Wrap(row, Clumps) * Clumps + Wrap(column, Clumps))];
        };
        const Vector2 part = place - Vector2 { float(x), float(y) };
        return Blend(Blend(get(x, y), get(x + 1, y), part.X), Blend(get(x, y + 1), get(x + 1, y + 1), part.X), part.Y);
    }

}

Bitmap MakeFurStrands()
{
    // A fixed seed gives the same numbers at every start.
    std::mt19937 random(7);
    std::uniform_real_distribution<float> unit(0, 1);
    std::vector<Vector3> hairs(Hairs * Hairs);
    for (auto& hair : hairs) {
        const float x = unit(random);
        const float y = unit(random);
        hair = { x, y, 0.5f + 0.5f * unit(random) };
    }
    std::vector<float> clumps(Clumps * Clumps);
    std::ranges::generate(clumps, [&] { return unit(random); });

    Bitmap strands({ Size, Size }, 4);
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            const Vector2 place = Vector2 { float(x), float(y) } * (1 / float(Size));
            uint8_t* pixel = strands.At(x, y);
            pixel[0] = uint8_t(std::clamp(GetHairHeight(hairs, place * Hairs), 0.f, 1.f) * 255);
            pixel[1] = uint8_t(GetClump(clumps, place * Clumps) * 255);
        }
    return strands;
}

}
