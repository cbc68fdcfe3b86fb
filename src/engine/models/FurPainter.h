#pragma once

#include "engine/RectInt.h"
#include "engine/graphics/DrawList.h"
#include "engine/models/Model.h"
#include "engine/models/Uniforms.h"

#include <array>
#include <vector>

namespace Morvane::Engine {

/// Draws the fur of bodies: the skin again and again, each time a little further out. That is dear, so it is drawn into
/// a picture, which lies on the body until that has moved too far for it.
class FurPainter final {
public:
    /// What the hairs are like.
    struct Looks {
        bool operator==(const Looks&) const = default;

        Vector4 Color; ///< the last part: how tousled
        Vector4 LightColor;
        Vector4 DarkColor;
        float Dirt = 0;
        float Wet = 0;
        float Injured = 0;
    };

    /// The fur of one body. It is made while the body's vertex array is bound, and adds to that.
    class Coat final {
    public:
        explicit Coat(const Model& model);
        ~Coat();
        Coat(const Coat&) = delete;

    private:
        friend class FurPainter;

        struct Skin {
            Vector3 Position;
            Vector3 Normal;
        };
        /// What has a picture of its own.
        struct Part {
            std::vector<uint32_t> Corners;
            std::vector<uint32_t> Triangles; ///< three corners each
            unsigned Indices = 0; ///< of the triangles that are seen, first those at the outline
            int OutlineCount = 0;
            int Count = 0;
            unsigned Picture = 0;
            RectInt Area; ///< of the picture in the window, from the lower left corner
        };

        bool HasMoved(const Part& part, const std::vector<Model::Vertex>& vertices) const;
        void Remember(const Part& part, const std::vector<Model::Vertex>& vertices);
        RectInt FindArea(const Part& part) const;
        void ChooseTriangles(Part& part) const;
        float GetDistance(const Part& part) const;

        std::array<Part, 2> _parts; ///< the farther one first
        std::vector<Skin> _drawn; ///< each part as it stood when its picture was drawn
        unsigned _drawnBuffer = 0;
        Looks _looks;
        ViewMatrix _view {};
        Vector2Int _windowSize;
    };

    FurPainter();
    ~FurPainter();
    FurPainter(const FurPainter&) = delete;

    /// Draws the pictures that no longer fit. Wants the body's vertex array bound; leaves another frame bound.
    void Prepare(Coat& coat, const DrawnModel& model, Vector2Int windowSize);
    /// Wants the body's vertex array bound; leaves other indices bound.
    void Draw(const Coat& coat) const;

private:
    void DrawPicture(const Coat& coat, Coat::Part& part);
    void SetFrame(Coat::Part& part, const RectInt& area);
    void DrawLayers(const Coat& coat, const Coat::Part& part) const;
    Uniforms Use(unsigned program, const Coat& coat) const;

    unsigned _layer = 0;
    unsigned _coat = 0;
    unsigned _strands = 0;
    unsigned _frame = 0;
    unsigned _depths = 0;
    Vector2Int _depthSize;
    int _layers = 3;
};

}
