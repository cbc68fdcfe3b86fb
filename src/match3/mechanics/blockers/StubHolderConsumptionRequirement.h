#pragma once

#include "match3/levels/requirements/ChipRequirement.h"

namespace Morvane::Match3 {

/// Get rid of so many blockers, or of what they count themselves. The tag is that of their stub chips.
class StubHolderConsumptionRequirement final : public ChipRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

/// Set free so much of what blockers hold. The tag is that of the chips that release it.
class ProjectileRequirement final : public ChipRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
