#pragma once

#include "match3/levels/requirements/ChipTagRequirementHelper.h"

namespace Morvane::Match3 {

/// For goals about chips that are thrown onto the board: aims at what throws them.
class ChipSpawnerRequirementHelper final : public ChipTagRequirementHelper {
public:
    static void Describe(Engine::TypeBuilder<ChipSpawnerRequirementHelper>& type);

    bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const override;
    std::shared_ptr<TargetCellInfo> CreateTargetCellInfo(CellComponent& cell) const override;
    float GetCellModifyingRatio(const CellComponent& cell) const override;

private:
    /// While there are others to collect.
    float _hasRequiredChipsOnGridWeightModificationRatio = 0.9f;
};

}
