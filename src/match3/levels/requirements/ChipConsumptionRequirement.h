#pragma once

#include "match3/levels/requirements/ChipRequirement.h"

namespace Morvane::Match3 {

/// Collect so many chips of a kind.
class ChipConsumptionRequirement : public ChipRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

class ChipConsumptionGoal final : public ChipConsumptionRequirement { };

/// The chips count without flying to the goal on the screen.
class ChipConsumptionGoalWithoutFly final : public ChipConsumptionRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
