#pragma once

#include "engine/graphics/DrawList.h"

#include <memory>
#include <unordered_map>

namespace Morvane::Engine {

class ModelPainter;

/// Draws lists of triangles into the window whose context is current.
class Painter final {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;

    /// Only what is different from the picture before is drawn anew.
    void Draw(const DrawList& list, Vector2Int windowSize);
    /// Takes over pixels before they are first drawn. False while they are still being read.
    bool Prepare(Texture& texture);
    /// What was drawn last and not yet shown.
    Bitmap ReadBack(Vector2Int windowSize) const;

private:
    struct Program {
        unsigned Id = 0;
        int View = -1;
        int FlashAmount = -1;
        int Area = -1;
        int AreaFade = -1;
    };

    /// The picture that stays when the window has taken it over.
    struct Canvas {
        unsigned Frame = 0;
        unsigned Colors = 0;
        unsigned Depths = 0;
        Vector2Int Size;
    };

    static Program Build(const char* fragmentShader);
    /// A texture that is new, or other than when it was drawn last.
    bool HasNewPixels(const DrawList& list) const;
    void SetCanvasSize(Vector2Int size);
    void DrawArea(const DrawList& list, const RectInt& area);
    void Upload(const DrawList& list);
    void SetState(const DrawState& state, const DrawList& list, const RectInt& area);
    void DrawModel(const DrawnModel& model);
    unsigned Find(Texture& texture);
    static unsigned Create(Texture& texture);
    static void Update(Texture& texture);
    void DropDead();

    Canvas _canvas;
    DrawList _drawn; ///< what the canvas shows
    Program _plain;
    Program _effect;
    unsigned _corners = 0;
    unsigned _vertices = 0;
    unsigned _indices = 0;
    unsigned _white = 0;
    std::unordered_map<Identity, unsigned> _textures;
    std::unique_ptr<ModelPainter> _models; ///< made with the first one
};

}
