#pragma once

#include "engine/Color.h"
#include "engine/Fingerprint.h"
#include "engine/Rect.h"
#include "engine/RectInt.h"
#include "engine/Ref.h"
#include "engine/graphics/Texture.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace Morvane::Engine {

class Mesh;
class ModelRenderer;

/// A corner of a triangle.
struct Vertex {
    Vector3 Position;
    Vector2 Texture; ///< fractions from the upper left corner of the texture
    uint32_t Color = 0; ///< premultiplied; see PackColor

    bool operator==(const Vertex&) const = default;
};

/// Premultiplied, one byte for each part, red first.
uint32_t PackColor(Color color);

/// From positions to the window: the columns of a matrix for x, y, depth and w.
using ViewMatrix = std::array<float, 16>;

/// An upright view of an area, with all depths.
ViewMatrix MakeFlatView(const Rect& area);

/// What the effect program does to a renderer that asks for it.
struct Effect {
    float FlashAmount = 0; ///< 1 is white
    std::optional<Rect> Area; ///< shown only there, in the space of the positions
    float AreaFade = 0; ///< width of the soft edge outside the area

    bool operator==(const Effect&) const = default;
};

/// What triangles must have in common to be drawn together.
struct DrawState {
    Ref<Engine::Texture> Texture; ///< none for plain colours
    int View = 0;
    RectInt Clip; ///< window pixels from the lower left corner; empty for the whole window
    int Effect = -1; ///< none
    int Model = -1; ///< drawn in place of triangles

    bool operator==(const DrawState&) const = default;
};

/// A body that brings its own triangles and programs.
struct DrawnModel {
    Ref<ModelRenderer> Renderer;
    Fingerprint Looks; ///< pose and face
    ViewMatrix View {};
    float Alpha = 1;

    bool operator==(const DrawnModel&) const = default;
};

/// The triangles of one picture from back to front. Two equal lists give the same picture.
class DrawList {
public:
    struct Batch {
        DrawState State;
        uint32_t FirstIndex = 0;
        uint32_t IndexCount = 0;

        bool operator==(const Batch&) const = default;
    };

    void Clear();
    /// Gives the number for `DrawState::View`.
    int AddView(const ViewMatrix& view);
    int AddEffect(const Effect& effect);
    /// The mesh brings the textures.
    void Add(DrawState state, const Mesh& mesh);

    bool operator==(const DrawList& other) const = default;

    std::vector<Vertex> Vertices;
    std::vector<uint32_t> Indices;
    std::vector<Batch> Batches;
    std::vector<ViewMatrix> Views;
    std::vector<Effect> Effects;
    std::vector<DrawnModel> Models;
    std::vector<Ref<Texture>> Soon; ///< not seen yet, to be taken while there is time
};

}
