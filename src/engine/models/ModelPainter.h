#pragma once

#include "engine/graphics/DrawList.h"
#include "engine/models/FurPainter.h"

#include <functional>
#include <memory>
#include <unordered_map>

namespace Morvane::Engine {

class ModelRenderer;
class Texture;

/// Draws bodies: their fur, and the face upon it.
class ModelPainter final {
public:
    /// Gives a texture's number on the graphics card.
    using FindTexture = std::function<unsigned(Texture&)>;

    explicit ModelPainter(FindTexture findTexture);
    ~ModelPainter();
    ModelPainter(const ModelPainter&) = delete;

    /// What must be drawn before the picture that the body is a part of. Leaves another frame and another vertex array
    /// bound.
    FurPainter::Changes Prepare(const DrawnModel& model, Vector2Int windowSize);
    /// The body is to be prepared again, even if it stands still.
    bool IsBehind(const DrawnModel& model) const;
    /// The part of the window that the body covers.
    RectInt GetArea(const DrawnModel& model) const;
    /// Grows with every picture of fur that is drawn.
    int CountFurPictures() const { return _fur.CountPictures(); }
    /// All but the nearest part and the face. Like the next one it leaves other programs and buffers bound.
    void DrawFar(const DrawnModel& model);
    /// The rest, where the other has left its colours and depths.
    void DrawNear(const DrawnModel& model);

private:
    /// A body on the graphics card.
    struct Buffers {
        unsigned Corners = 0;
        unsigned Resting = 0;
        unsigned Posed = 0;
        unsigned Indices = 0;
        uint32_t Pose = UINT32_MAX;
        std::unique_ptr<FurPainter::Coat> Fur;
    };

    Buffers& Take(const ModelRenderer& renderer);
    /// None before the body was prepared.
    const FurPainter::Coat* FindCoat(const DrawnModel& model) const;
    static Buffers Create(const ModelRenderer& renderer);
    static void Delete(const Buffers& buffers);
    static void Upload(Buffers& buffers, const ModelRenderer& renderer);
    void DropDead();

    void Use(unsigned program, const DrawnModel& model) const;
    static void DrawPart(const Model::Part& part);
    void DrawFace(const DrawnModel& model) const;

    FindTexture _findTexture;
    FurPainter _fur;
    unsigned _bare = 0;
    unsigned _eye = 0;
    unsigned _patch = 0;
    std::unordered_map<Identity, Buffers> _buffers;
};

}
