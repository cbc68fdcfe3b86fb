#pragma once

#include "match3/levels/requirements/MovesLimitationBase.h"

namespace Morvane::Match3 {

/// The level is lost when the moves run out.
class MovesRequirement final : public MovesLimitationBase {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
