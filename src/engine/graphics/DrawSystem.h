#pragma once

#include "engine/World.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/RenderValues.h"

namespace Morvane::Engine {

class Canvas;
class DrawPart;
class Renderer;

/// Makes triangles of all that is visible, from back to front, and knows what lies under a point.
class DrawSystem final : public FrameSystem {
public:
    /// True when the picture differs from the one built before.
    bool Build();
    const DrawList& GetList() const { return _list; }
    /// The first object that looks other than in the picture before. Slow: for whoever wonders why there is a new one.
    std::string FindChanged();

    /// The objects of all touchable renderers at a point of the screen, the foremost first.
    std::vector<Ref<SceneObject>> HitTest(Vector2 screenPoint);

    /// Values for all renderers; see Renderer::Values.
    RenderValues GlobalValues;

private:
    /// What acts on renderers from above: a canvas, a group that fades them, a mask. The first is the open world.
    struct Surrounding {
        const DrawPart* Cause = nullptr;
        int Outer = -1;

        // Counted anew for each picture.
        const Engine::Canvas* Canvas = nullptr;
        std::optional<ViewMatrix> View; ///< none when there is no camera
        float Alpha = 1;
        bool IsTouchable = true;
        std::optional<RectInt> Clip = {}; ///< window pixels from the lower left corner
    };
    struct Drawn {
        Renderer* Shown;
        int Surrounding;
    };
    /// One renderer, or a group of them that keeps together.
    struct Entry {
        int Layer;
        int Order;
        size_t First; ///< in the pool
        size_t Count;
    };
    struct Place {
        std::vector<Entry>* Sorted; ///< what sorts among each other
        std::vector<Entry>* OnCanvas = nullptr; ///< what a canvas draws in the order of the tree
        int Surrounding = 0;
        bool IsOverlay = false;
    };

    void UpdateOrder();
    void Collect(const SceneObject& object, Place place);
    void Add(Renderer& renderer, const Place& place);
    int AddSurrounding(const DrawPart& cause, int outer);
    /// Sorts the entries and makes them one.
    Entry Join(std::vector<Entry>& entries, int layer, int order);

    void UpdateSurroundings();
    static bool Clip(const Renderer& renderer, Vector4 shown, float fade, Effect& effect);
    void Draw(const Drawn& drawn);

    DrawList _list;
    DrawList _lastList;

    std::vector<Drawn> _order;
    std::vector<Drawn> _pool;
    std::vector<Surrounding> _surroundings;
    std::vector<Entry> _overlays;
    uint32_t _orderVersion = UINT32_MAX;
    uint32_t _treeVersion = UINT32_MAX;
};

}
