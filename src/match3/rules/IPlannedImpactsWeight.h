#pragma once

#include <vector>

namespace Morvane::Match3 {

struct MatchImpact;

/// What the impacts of a possible move are worth to something that no single cell knows.
class IPlannedImpactsWeight {
public:
    virtual ~IPlannedImpactsWeight() = default;

    virtual float CalculateWeight(const std::vector<MatchImpact>& impacts) const = 0;
};

}
