#pragma once

#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// Clear the board of underlays, and of what lays more of them.
class GeneratedUnderlayRequirement final : public CountedRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
