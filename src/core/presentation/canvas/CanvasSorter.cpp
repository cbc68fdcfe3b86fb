/*
 * Keeps a sorting layer and order and writes them as a pair to the canvas beside it.
 */
#include "core/presentation/canvas/CanvasSorter.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core {

REGISTER_TYPE(CanvasSorter);

void CanvasSorter::Describe(Engine::TypeBuilder<CanvasSorter>& type)
{
    type.Field("_sortingLayerId", &CanvasSorter::_sortingLayerId).Field("_sortingOrder", &CanvasSorter::_sortingOrder);
}

const Engine::Ref<Engine::Canvas>& CanvasSorter::GetCanvas() const
{
    // Looked up at the first use, and again whenever the reference is empty.
    if (!_canvas)
        _canvas = GetObject().Get<Engine::Canvas>();
    return _canvas;
}

void CanvasSorter::SetSorting(int layer, int order)
{
    // The same pair again does not touch the canvas; OnEnabled writes it regardless.
    if (layer == _sortingLayerId && order == _sortingOrder)
        return;
    _sortingLayerId = layer;
    _sortingOrder = order;
    UpdateCanvasSorting();
}

void CanvasSorter::UpdateCanvasSorting() { GetCanvas()->SetSorting(_sortingLayerId, _sortingOrder); }

}
