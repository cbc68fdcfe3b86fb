#pragma once

#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// Find everything that lies hidden on the board.
class HiddenObjectRequirement final : public CountedRequirement {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
