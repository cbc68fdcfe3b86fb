/*
 * Picks cells whose layer still has health by walking the layers of one provider, and leaves it to
 * the derived class to say whether an impact gets through. SetLayers has to come before any query.
 */
#include "match3/mechanics/layers/LayerRequirementHelper.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/mechanics/layers/CellLayerProvider.h"

namespace Morvane::Match3 {

namespace {

    // Reports a change of its target as soon as the layer raises Destroyed.
    class LayerTarget final : public TargetCellInfo {
    public:
        LayerTarget(CellComponent& cell, CellLayer& layer)
            : TargetCellInfo(cell)
        {
            layer.Destroyed.Add(this, &LayerTarget::HandleRequiredElementChanged);
        }
    };

}

bool LayerRequirementHelper::IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const
{
    const auto layer = _layers->Find(cell);
    return layer && layer->GetHealth() > 0 && IsReachable(cell, impactType);
}

void LayerRequirementHelper::FindCellsToImpact(const ImpactType* impactType, Cells& cells) const
{
    for (const auto& layer : _layers->GetLayers()) {
        // Earlier layers in the provider's list win when there are more candidates than room.
        if (cells.IsFilled())
            return;
        const auto& cell = layer->GetCell();
        if (cell->IsInCurrentActiveRect() && IsCellToImpact(*cell, impactType))
            cells.TryAdd(cell);
    }
}

std::shared_ptr<TargetCellInfo> LayerRequirementHelper::CreateTargetCellInfo(CellComponent& cell) const
{
    // The cell must have a layer, as it does once IsCellToImpact has accepted it.
    return std::make_shared<LayerTarget>(cell, *_layers->Find(cell));
}

}
