#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/graphics/SortingLayer.h"

namespace Morvane::Engine {
class Canvas;
}

namespace Morvane::Core {

/// Gives the canvas beside it its place among all canvases.
class CanvasSorter : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CanvasSorter>& type);

    Engine::SortingLayer GetSortingLayer() const { return _sortingLayerId; }
    int GetSortingOrder() const { return _sortingOrder; }
    void SetSortingLayer(Engine::SortingLayer layer) { SetSorting(layer, _sortingOrder); }
    void SetSortingOrder(int order) { SetSorting(_sortingLayerId, order); }
    void SetSorting(Engine::SortingLayer layer, int order);

    const Engine::Ref<Engine::Canvas>& GetCanvas() const;

protected:
    void OnEnabled() override { UpdateCanvasSorting(); }
    void UpdateCanvasSorting();

private:
    Engine::SortingLayer _sortingLayerId;
    int _sortingOrder = 0;

    mutable Engine::Ref<Engine::Canvas> _canvas;
};

}
