#pragma once

#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// Clear the board of everything that lies above the chips.
class OverlayCleanupRequirement final : public CountedRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
