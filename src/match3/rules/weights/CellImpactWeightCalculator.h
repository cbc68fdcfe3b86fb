#pragma once

#include "match3/rules/weights/ImpactWeightSystem.h"

namespace Morvane::Match3 {

class GridSystem;

/// The weight of all cells whose chips will be hit.
class CellImpactWeightCalculator final
    : public ImpactWeightCriteriaContainer<ICellImpactWeightCriterion>,
      public RegisteredImpactWeightCriterion<IImpactWeightCriterion, ImpactWeightSystem> {
public:
    float CalculateImpactWeight() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<GridSystem> _gridSystem;
};

}
