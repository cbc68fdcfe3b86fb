#pragma once

#include "match3/rules/weights/ImpactWeightCriteria.h"

namespace Morvane::Match3 {

/// Knows what the impacts that are scheduled on the board are worth.
class ImpactWeightSystem final : public ImpactWeightCriteriaContainer<IImpactWeightCriterion> {
public:
    float CalculateWeight() const { return Sum(); }
};

}
