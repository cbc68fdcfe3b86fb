#pragma once

#include "core/app/BaseBehaviour.h"

#include <vector>

namespace Morvane::Match3 {

class RequirementInstance;
class RequirementProvider;

/// Knows where on the screen each goal is shown. What flies there is placed below this object meanwhile.
class RequirementViewProvider final : public Core::BaseBehaviour {
public:
    void AddProvider(RequirementProvider& provider);
    void RemoveProvider(RequirementProvider& provider);
    /// None while the goal has no view that can be seen.
    Engine::Ref<RequirementProvider> GetRequirementObject(const RequirementInstance& requirement) const;

private:
    std::vector<Engine::Ref<RequirementProvider>> _providers;
};

}
