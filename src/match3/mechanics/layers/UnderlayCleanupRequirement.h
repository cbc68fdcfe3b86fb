#pragma once

#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// Clear the board of everything that lies below the chips.
class UnderlayCleanupRequirement final : public CountedRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
