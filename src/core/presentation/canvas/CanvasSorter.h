/*
 * Holds a sorting layer and order for the neighbouring canvas and writes them on enabling and on a
 * change. The setters for one value go through SetSorting with the other value unchanged.
 */
#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class Canvas;
}

namespace Morvane::Core {

/// Gives the canvas beside it its place among all canvases.
class CanvasSorter : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CanvasSorter>& type);

    int GetSortingLayer() const { return _sortingLayerId; }
    int GetSortingOrder() const { return _sortingOrder; }
    void SetSortingLayer(int layer) { SetSorting(layer, _sortingOrder); }
    void SetSortingOrder(int order) { SetSorting(_sortingLayerId, order); }
    void SetSorting(int layer, int order);

    const Engine::Ref<Engine::Canvas>& GetCanvas() const;

protected:
    // Brings values that were set while describing the object to the canvas, without any setter
    // being called.
    void OnEnabled() override { UpdateCanvasSorting(); }
    void UpdateCanvasSorting();

private:
    int _sortingLayerId = 0;
    int _sortingOrder = 0;

    // Mutable because the const GetCanvas fills it.
    mutable Engine::Ref<Engine::Canvas> _canvas;
};

}
