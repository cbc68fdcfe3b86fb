/*
 * Swaps a canvas's sorting for its own on being enabled and puts the old one back on being
 * disabled. The saved values link the two halves, so they are right only if both run in turn. A
 * sorter has to be set before the first enabling.
 */
#include "core/blocks/canvas/CanvasSortingOverrider.h"

#include "core/presentation/canvas/CanvasSorter.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core {

REGISTER_TYPE(CanvasSortingOverrider);

void CanvasSortingOverrider::Describe(Engine::TypeBuilder<CanvasSortingOverrider>& type)
{
    type.Field("_canvasSorter", &CanvasSortingOverrider::_canvasSorter)
        .Field("_sortingLayer", &CanvasSortingOverrider::_sortingLayer)
        .Field("_sortingOrder", &CanvasSortingOverrider::_sortingOrder);
}

void CanvasSortingOverrider::OnEnabled()
{
    auto& canvas = *_canvasSorter->GetCanvas();
    // All three are read before the first change below; read later, they would hold the override
    // itself.
    _previousIsOverriding = canvas.OverridesSorting();
    _previousLayer = _canvasSorter->GetSortingLayer();
    _previousOrder = _canvasSorter->GetSortingOrder();
    canvas.SetOverridingSorting(true);
    _canvasSorter->SetSorting(_sortingLayer, _sortingOrder);
}

void CanvasSortingOverrider::OnDisabled()
{
    if (!_canvasSorter)
        return;
    _canvasSorter->GetCanvas()->SetOverridingSorting(_previousIsOverriding);
    _canvasSorter->SetSorting(_previousLayer, _previousOrder);
}

}
