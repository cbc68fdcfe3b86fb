#pragma once

#include "match3/levels/requirements/MovesLimitationBase.h"

namespace Morvane::Match3 {

/// The level is won when the moves have been used up.
class MovesLimit final : public MovesLimitationBase {
public:
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
