#pragma once

#include "match3/levels/requirements/ChipRequirement.h"

namespace Morvane::Match3 {

/// Clear the board of all chips of a kind.
class ChipCleanupRequirement final : public ChipRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
