#pragma once

#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/blockers/PreparedStubHolder.h"

namespace Morvane::Match3 {

/// A run of cells that loses its last one with each hit, wherever it is hit.
class BarrierChipComponent final : public PreparedStubHolder {
public:
    std::string GetUniqueName() const override { return "BarrierChip"; }

private:
    /// It stands where it begins.
    Engine::Vector3 FindPosition() const override;
    bool CanPrepare(const CellComponent& cell, const Impact& impact) override;
    void OnHit(SingleStubChip& stub, const ImpactTypeRef& type) override;
    Engine::Routine Shrink();

    int _hitsToShow = 0;
    Engine::RoutineHandle _shrinking;
    std::vector<Engine::Ref<CellComponent>> _lockedCells; ///< hit since the barrier began to shrink
};

}
