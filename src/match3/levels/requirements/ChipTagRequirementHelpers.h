#pragma once

#include "core/app/di/IDisposable.h"
#include "match3/levels/requirements/ChipTagRequirementHelper.h"
#include "match3/rules/weights/ImpactWeightCriteria.h"

namespace Morvane::Match3 {

class ChipImpactWeightCalculator;

/// For goals that collect chips: the deeper one is nested, the less a hit on its cell is worth.
class CommonChipConsumptionRequirementHelper final : public ChipTagRequirementHelper,
                                                     public Core::IDisposable,
                                                     public IChipImpactWeightCriterion {
public:
    static void Describe(Engine::TypeBuilder<CommonChipConsumptionRequirementHelper>& type);

    void Initialize(const Requirement& requirement) override;
    float GetCellModifyingRatio(const CellComponent& cell) const override;

    void RegisterWeightCriterion() override;
    void UnregisterWeightCriterion() override;
    float CalculateImpactWeight(const ChipImpactInfo& info) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { UnregisterWeightCriterion(); }

    float GetDepthWeightFactor(int depth) const { return 1 - _containerDepthStep * float(depth); }

    float _containerDepthStep = 0.05f;

    Engine::Ref<ChipImpactWeightCalculator> _chipImpactWeightCalculator;
    int _requiredCount = 0;
    bool _isRegistered = false;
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
