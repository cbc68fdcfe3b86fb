#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/levels/requirements/RequirementHelper.h"

namespace Morvane::Match3 {

class CellLayerProvider;

/// Base of what aims at cells with a kind of layer.
class LayerRequirementHelper : public RequirementHelper, public Core::IInjectable {
public:
    void Initialize(const Requirement&) override { }

    bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const override;
    void FindCellsToImpact(const ImpactType* impactType, Cells& cells) const override;
    /// A target until its layer is gone.
    std::shared_ptr<TargetCellInfo> CreateTargetCellInfo(CellComponent& cell) const override;

protected:
    void SetLayers(Engine::Ref<CellLayerProvider> layers) { _layers = layers; }
    /// Whether such an impact would reach a layer in the cell.
    virtual bool IsReachable(const CellComponent& cell, const ImpactType* impactType) const = 0;

private:
    Engine::Ref<CellLayerProvider> _layers;
};

}
