#pragma once

#include "engine/Matrix.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/Quad.h"

#include <array>
#include <span>

namespace Morvane::Engine {

/// Triangles of one visible thing, in parts that share a texture each.
class Mesh final {
public:
    struct Part {
        Ref<Engine::Texture> Texture;
        uint32_t FirstIndex = 0;
        uint32_t IndexCount = 0;
    };

    void Clear();
    /// The texture area is given in fractions, its Y downwards like the texture's rows.
    void Add(const Ref<Texture>& texture, const Matrix& place, const Quad& quad, const Rect& textureArea,
        const std::array<uint32_t, 4>& colors);
    void Add(
        const Ref<Texture>& texture, const Matrix& place, const Quad& quad, const Rect& textureArea, uint32_t color)
    {
        Add(texture, place, quad, textureArea, { color, color, color, color });
    }
    /// Corners in the order of a fan, for shapes that are no quad.
    void AddFan(const Ref<Texture>& texture, std::span<const Vertex> corners);

    std::vector<Vertex> Vertices;
    std::vector<uint16_t> Indices;
    std::vector<Part> Parts;
};

}
