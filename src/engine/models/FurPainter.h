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

        /// How far tufts stick out every way, from 0 to 1.
        float GetTousled() const;
        /// From the skin to where the longest hairs end, on a full coat.
        float GetThickness() const;

        Engine::Color Color; ///< the last part: how unkempt
        Engine::Color LightColor;
        Engine::Color DarkColor;
        float Dirt = 0;
        float Wet = 0;
        float Injured = 0;
    };

    /// The parts of the window where a body looks different.
    struct Changes {
        std::vector<RectInt> All;
        std::vector<RectInt> Far; ///< those where more does than its nearest part and its face
    };

    /// The fur of one body. It is made while the body's vertex array is bound, and adds to that.
    class Coat final {
    public:
        explicit Coat(const Model& model);
        ~Coat();
        Coat(const Coat&) = delete;

        /// What the body, with its face, covers of the window.
        RectInt GetArea() const;
        /// A picture waits until the body is prepared again, since one takes enough of a frame.
        bool IsBehind() const { return _isBehind; }

    private:
        friend class FurPainter;

        struct Skin {
            Vector3 Position;
            Vector3 Normal;
        };
        /// What has a picture of its own.
        struct Part {
            std::vector<uint32_t> Corners; ///< also those without fur
            std::vector<uint32_t> Face; ///< the corners of what lies on the fur
            std::vector<uint32_t> Triangles; ///< three corners each
            unsigned Indices = 0; ///< of the triangles that are seen, first those at the outline
            int OutlineCount = 0;
            int Count = 0;
            float MostMove = 0.08f; ///< in the model's space, until it needs another picture
            unsigned Picture = 0;
            int Number = 0; ///< of the picture, counted from the first of all
            Engine::FurPainter::Looks Looks; ///< of the picture
            ViewMatrix View {}; ///< of the picture
            RectInt Area; ///< of the picture in the window, from the upper left corner
            RectInt Seen; ///< what it covers of the window now
        };

        /// Whether any of it is so far from where it stands in its picture that this would look torn.
        bool HasMoved(const Part& part, const std::vector<Model::Vertex>& vertices) const;
        /// Whether its picture no longer fits.
        bool IsOld(const Part& part, const std::vector<Model::Vertex>& vertices) const;
        /// Whether its picture fits so badly that it can't wait for its turn.
        bool IsTorn(const Part& part, const std::vector<Model::Vertex>& vertices) const;
        const Part* FindDue(const std::vector<Model::Vertex>& vertices) const;
        void Remember(const Part& part, const std::vector<Model::Vertex>& vertices);
        /// Gives whether the part stands otherwise than before.
        bool Follow(const Part& part, const std::vector<Model::Vertex>& vertices);
        RectInt FindArea(const std::vector<uint32_t>& corners, const std::vector<Model::Vertex>& vertices) const;
        void ChooseTriangles(Part& part) const;
        bool UseDrawn();
        float GetDistance(const Part& part) const;

        Vector3 _eye; ///< from there the body is seen
        std::array<Part, Model::Groups> _parts; ///< the farthest one first
        std::vector<Skin> _drawn; ///< each part as it stood when its picture was drawn
        unsigned _drawnBuffer = 0;
        std::vector<Vector3> _seen; ///< each corner as it stands in the window
        Looks _looks;
        float _ping = 0;
        Fingerprint _face;
        ViewMatrix _view {};
        Vector2Int _windowSize;
        bool _isPictureNew = false; ///< drawn when the body was prepared last: the next one waits
        bool _isBehind = false;
    };

    FurPainter();
    ~FurPainter();
    FurPainter(const FurPainter&) = delete;

    /// Draws a picture that no longer fits, each other time, and with it those that can't wait. Wants the body's vertex
    /// array bound; leaves another frame bound.
    Changes Prepare(Coat& coat, const DrawnModel& model, Vector2Int windowSize);
    /// What lies behind the nearest part. Like the next one it wants the body's vertex array bound, and leaves other
    /// indices bound.
    void DrawFar(const Coat& coat, float alpha) const;
    /// The rest, upon that.
    void DrawNear(const Coat& coat, float alpha) const;
    /// That were drawn until now.
    int CountPictures() const { return _pictures; }

private:
    void DrawPicture(const Coat& coat, Coat::Part& part, const RectInt& area);
    void SetFrame(Coat::Part& part, const RectInt& covered);
    void DrawLayers(const Coat& coat, const Coat::Part& part) const;
    Uniforms UseCoat(const Coat& coat, float alpha) const;
    void DrawPart(const Coat& coat, const Coat::Part& part, const Uniforms& uniforms, float thinnest) const;
    Uniforms Use(unsigned program, const Coat& coat, const Looks& looks) const;

    unsigned _layer = 0;
    unsigned _coat = 0;
    unsigned _strands = 0;
    unsigned _frame = 0;
    unsigned _depths = 0;
    Vector2Int _depthSize;
    int _layers = 3;
    int _pictures = 0;
};

}
