#pragma once

#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// Find everything that lies hidden on the board.
class HiddenObjectRequirement final : public CountedRequirement {
public:
    static void Describe(Engine::TypeBuilder<HiddenObjectRequirement>& type);
    std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator& instantiator) override;
};

}
