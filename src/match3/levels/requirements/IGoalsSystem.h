#pragma once

#include <memory>
#include <vector>

namespace Morvane::Match3 {

class RequirementInstance;

/// What the player has to reach in this level.
class IGoalsSystem {
public:
    using Goals = std::vector<std::shared_ptr<RequirementInstance>>;

    virtual ~IGoalsSystem() = default;

    /// In the level's order. They stay the same from the `Init` of their system to the end of the level.
    virtual const Goals& GetGoals() const = 0;
};

}
