/*
 * Keeps the list that layers join in PlaceIn and leave in Dispose, and searches it for the layer
 * of a given cell.
 */
#include "match3/mechanics/layers/CellLayerProvider.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/CellLayer.h"

#include <algorithm>

namespace Morvane::Match3 {

void CellLayerProvider::Register(CellLayer& layer)
{
    _layers.emplace_back(layer);
    // Raised once the layer is in the list, so listeners can already find it.
    Added.Raise(layer);
}

void CellLayerProvider::Unregister(CellLayer& layer) { std::erase(_layers, Engine::Ref(layer)); }

Engine::Ref<CellLayer> CellLayerProvider::Find(const CellComponent& cell) const
{
    const auto found =
        std::ranges::find_if(_layers, [&](const auto& layer) { return layer && layer->GetCell() == &cell; });
    return found == _layers.end() ? nullptr : *found;
}

}
