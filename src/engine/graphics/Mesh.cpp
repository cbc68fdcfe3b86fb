/*
 * Gathers triangles into shared lists of vertices and indices. Add places a quad and passes it on
 * to AddFan, which opens a new part whenever the texture differs from the last one, so the order
 * of drawing is kept.
 */
#include "engine/graphics/Mesh.h"

namespace Morvane::Engine {

void Mesh::Clear()
{
    Vertices.clear();
    Indices.clear();
    Parts.clear();
}

void Mesh::Add(const Ref<Texture>& texture, const Matrix& place, const Quad& quad, const Rect& textureArea,
    const std::array<uint32_t, 4>& colors)
{
    const float left = textureArea.X, right = textureArea.GetXMax();
    const float top = textureArea.Y, bottom = textureArea.GetYMax();
    // The corners run from the lower left over the top to the lower right.
    const std::array<Vertex, 4> corners { Vertex { place.Point(quad[0]), { left, bottom }, colors[0] },
        Vertex { place.Point(quad[1]), { left, top }, colors[1] },
        Vertex { place.Point(quad[2]), { right, top }, colors[2] },
        Vertex { place.Point(quad[3]), { right, bottom }, colors[3] } };
    AddFan(texture, corners);
}

void Mesh::AddFan(const Ref<Texture>& texture, std::span<const Vertex> corners)
{
    // Indices have 16 bits, so a shape that would pass their range is left out whole.
    if (corners.size() < 3 || Vertices.size() + corners.size() > UINT16_MAX)
        return;
    if (Parts.empty() || Parts.back().Texture != texture)
        Parts.push_back({ texture, uint32_t(Indices.size()), 0 });
    const auto first = uint16_t(Vertices.size());
    Vertices.insert(Vertices.end(), corners.begin(), corners.end());
    // Four corners give the triangles 0, 1, 2 and 0, 2, 3.
    for (size_t i = 2; i < corners.size(); ++i)
        for (const size_t corner : { size_t(0), i - 1, i })
            Indices.push_back(uint16_t(first + corner));
    Parts.back().IndexCount += uint32_t(corners.size() - 2) * 3;
}

}
