#pragma once

#include "match3/rules/weights/CellImpactWeightCalculator.h"

namespace Morvane::Match3 {

/// The weight of all chips of a cell that will be hit.
class ChipImpactWeightCalculator final
    : public ImpactWeightCriteriaContainer<IChipImpactWeightCriterion>,
      public RegisteredImpactWeightCriterion<ICellImpactWeightCriterion, CellImpactWeightCalculator> {
public:
    float CalculateImpactWeight(const CellComponent& cell) const override;
};

}
