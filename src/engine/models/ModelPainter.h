#pragma once

#include "engine/graphics/DrawList.h"

#include <functional>
#include <string_view>
#include <unordered_map>

namespace Morvane::Engine {

class ModelRenderer;
class Texture;

/// Draws bodies with their fur: the skin again and again, each time a little further out.
class ModelPainter final {
public:
    /// Gives a texture's number on the graphics card.
    using FindTexture = std::function<unsigned(Texture&)>;

    explicit ModelPainter(FindTexture findTexture);
    ~ModelPainter();
    ModelPainter(const ModelPainter&) = delete;

    /// Leaves other programs and buffers bound than it finds.
    void Draw(const DrawnModel& model);

private:
    /// A body on the graphics card.
    struct Buffers {
        unsigned Corners = 0;
        unsigned Resting = 0;
        unsigned Posed = 0;
        unsigned Indices = 0;
        unsigned FurIndices = 0; ///< the triangles at the outline come first
        int OutlineCount = 0;
        int FurCount = 0;
        uint32_t Version = UINT32_MAX;
    };

    Buffers& Take(const ModelRenderer& renderer, uint32_t version);
    static Buffers Create(const ModelRenderer& renderer);
    static void Delete(const Buffers& buffers);
    static void Upload(Buffers& buffers, const ModelRenderer& renderer);
    void DropDead();

    void Use(unsigned program, const DrawnModel& model) const;
    void DrawFur(const DrawnModel& model, const Buffers& buffers) const;
    void DrawPart(const ModelRenderer& renderer, std::string_view name) const;
    void DrawFace(const DrawnModel& model) const;

    FindTexture _findTexture;
    unsigned _fur = 0;
    unsigned _nose = 0;
    unsigned _eye = 0;
    unsigned _patch = 0;
    unsigned _strands = 0;
    int _layers = 3;
    std::unordered_map<Identity, Buffers> _buffers;
};

}
