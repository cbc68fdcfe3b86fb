/*
 * Narrows the general count of remaining layers to overlays; its one own step is choosing the
 * provider at injection.
 */
#pragma once

#include "match3/mechanics/layers/LayerCleanupRequirementInstance.h"

namespace Morvane::Match3 {

class OverlayCleanupRequirementInstance final : public LayerCleanupRequirementInstance {
public:
    using LayerCleanupRequirementInstance::LayerCleanupRequirementInstance;

    void InjectDependencies(Core::DependencyContainer& container) override;
};

}
