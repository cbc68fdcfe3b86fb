#pragma once

#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/PreparedImpacts.h"

namespace Morvane::Match3 {

/// A run of cells that loses its last one with each hit, wherever it is hit.
class BarrierChipComponent final : public BaseStubHolder {
public:
    static void Describe(Engine::TypeBuilder<BarrierChipComponent>& type);

    void OnImpactScheduled(CellComponent& cell, Impact& impact) override;
    void OnStubImpacted(SingleStubChip& stub, const ImpactTypeRef& type, Core::Hold& impactEnd) override;

    std::string GetUniqueName() const override { return "BarrierChip"; }

private:
    /// It stands where it begins.
    Engine::Vector3 FindPosition() const override;
    Engine::Routine Shrink();

    float _secondsBetweenParts = 0.07f;

    PreparedImpacts _preparedImpacts;
    int _hitsToShow = 0;
    Engine::RoutineHandle _shrinking;
    std::vector<Engine::Ref<CellComponent>> _lockedCells; ///< hit since the barrier began to shrink
};

}
