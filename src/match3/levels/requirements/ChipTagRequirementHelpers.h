#pragma once

#include "match3/levels/requirements/ChipTagRequirementHelper.h"

namespace Morvane::Match3 {

/// For goals that collect chips: the deeper one is nested, the less a hit on its cell is worth.
class CommonChipConsumptionRequirementHelper final : public ChipTagRequirementHelper {
public:
    static void Describe(Engine::TypeBuilder<CommonChipConsumptionRequirementHelper>& type);

    float GetCellModifyingRatio(const CellComponent& cell) const override;

private:
    float _containerDepthStep = 0.05f;
};

/// For goals that clear the board of chips.
class ChipCleanupRequirementHelper final : public ChipTagRequirementHelper { };

/// Aims at chips of its own tag, whatever the goal counts, and only where the impact reaches the chip itself.
class ChipImpactRequirementHelper final : public ChipTagRequirementHelper {
public:
    static void Describe(Engine::TypeBuilder<ChipImpactRequirementHelper>& type);

    void Initialize(const Requirement&) override { }
    bool IsCellToImpact(const CellComponent& cell, const ImpactType* impactType) const override;
};

}
