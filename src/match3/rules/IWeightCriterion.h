#pragma once

namespace Morvane::Match3 {

/// One term of what a possible move is worth.
class IWeightCriterion {
public:
    virtual ~IWeightCriterion() = default;

    virtual float CalculateWeight() = 0;
};

}
