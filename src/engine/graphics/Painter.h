#pragma once

#include "engine/graphics/DrawList.h"
#include "engine/graphics/DrawTarget.h"
#include "engine/models/ModelStage.h"

#include <memory>
#include <unordered_map>

namespace Morvane::Engine {

class ModelPainter;

/// Draws lists of triangles with the graphics context that is current.
class Painter final {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;

    /// Only what is different from the picture before is drawn anew. Gives where that is.
    std::vector<RectInt> Draw(const DrawList& list, Vector2Int windowSize);
    /// What was drawn last.
    const DrawTarget& GetPicture() const { return _canvas; }
    /// The same list is to be drawn again: some of a body's fur has been left for the next frame.
    bool IsBehind() const { return _isBehind; }
    Bitmap ReadBack(Vector2Int size) const;

private:
    struct Program {
        unsigned Id = 0;
        int View = -1;
        int FlashAmount = -1;
        int Area = -1;
        int AreaFade = -1;
    };

    /// A texture on the graphics card.
    struct Taken {
        unsigned Id = 0;
        double LastUse = 0; ///< in seconds
    };

    static Program Build(const char* fragmentShader);
    /// Begins to read all that are missing at once. Gives whether any will look other than where it was drawn.
    bool PrepareTextures(const DrawList& list);
    /// One texture at a time, so that no frame notices.
    void TakeAhead(const DrawList& list);
    static size_t CountBehindModels(const DrawList& list);
    /// The stage, and the fur of the bodies that stand before it. Gives where those and the stage look different.
    std::vector<RectInt> PrepareModels(
        const DrawList& list, size_t behind, const std::vector<RectInt>& areasBehind, Vector2Int windowSize);
    static void Clear(const RectInt& area);
    /// Whether any triangle shows its texture so small that one of the smaller sizes looks better.
    bool IsShrunk(const DrawList& list, const DrawList::Batch& batch) const;
    void DrawArea(const DrawList& list, const RectInt& area, size_t firstBatch, size_t endBatch);
    void DrawModel(const DrawnModel& model, const RectInt& area);
    void Upload(const DrawList& list);
    void SetState(const DrawState& state, const DrawList& list, const RectInt& area);
    ModelPainter& GetModels();
    unsigned Find(Texture& texture);
    static unsigned Create(Texture& texture);
    static void Update(Texture& texture);
    void DropUnused();

    DrawTarget _canvas;
    ModelStage _stage; ///< apart, since a body moves the most
    bool _isBehind = false;
    DrawList _drawn; ///< what the canvas shows
    Program _plain;
    Program _color; ///< without a texture: shades are as large as the window
    Program _effect;
    unsigned _corners = 0;
    unsigned _vertices = 0;
    unsigned _indices = 0;
    unsigned _white = 0;
    unsigned _largestSize = 0; ///< a sampler that does not choose among a texture's sizes
    std::unordered_map<Identity, Taken> _textures;
    std::unique_ptr<ModelPainter> _models; ///< made with the first one
};

}
