#pragma once

#include "match3/levels/requirements/ChipRequirement.h"

namespace Morvane::Match3 {

/// As many chips of a kind as possible: each adds to the reward of a won level.
class BonusItemConsumptionGoal final : public ChipRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
