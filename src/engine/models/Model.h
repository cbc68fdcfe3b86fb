#pragma once

#include "engine/Asset.h"
#include "engine/Rect.h"
#include "engine/Vector.h"
#include "engine/models/ModelCamera.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// A body with bones, made by the build from its description: furry surfaces, and patches that lie on them.
class Model final : public Asset {
public:
    struct Vertex {
        Vector3 Position;
        Vector3 Normal;
        Vector4 Coat; ///< how light, dark and pink the fur is, and how long
        float Openness = 1; ///< 0 in a fold
        Vector2 Picture; ///< place on a patch, from -1 to 1
    };
    /// The strongest bones of a vertex.
    struct Skin {
        std::array<uint8_t, 4> Bones {};
        std::array<float, 4> Weights {};
    };
    struct Bone {
        std::string Name;
        int Parent = -1; ///< one before this
        Vector3 Pivot;
    };
    static constexpr size_t Groups = 5; ///< trunk, head, tail, and both ears where they hang
    enum class Look : uint8_t { Fur, Bare, Eye, Picture };
    struct Part {
        std::string Name;
        Model::Look Look = Look::Fur;
        uint8_t Group = 0; ///< parts of one group move alike, and are drawn apart from the others
        uint32_t FirstVertex = 0;
        uint32_t VertexCount = 0;
        uint32_t FirstIndex = 0;
        uint32_t IndexCount = 0;
    };

    static std::shared_ptr<Model> Load(const std::filesystem::path& path);

    /// -1 for an unknown name.
    int FindBone(std::string_view name) const;
    const Part* FindPart(std::string_view name) const;

    ModelCamera Camera;
    Rect RestingArea; ///< what is seen of the body in the resting pose, whatever its small moves
    Rect TurnedArea; ///< the same, whichever way it is turned

    std::vector<Bone> Bones;
    std::vector<Part> Parts;
    std::vector<Vertex> Vertices; ///< in the resting pose
    std::vector<Skin> Skins;
    std::vector<uint32_t> Indices; ///< three for each triangle, seen from outside against the clock
};

}
