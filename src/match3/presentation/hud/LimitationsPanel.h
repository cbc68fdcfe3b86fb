/*
 * Adapts the shared panel to limitations: the base builds, finds and disposes of the views, and
 * this class adds only where the list comes from.
 */
#pragma once

#include "match3/presentation/hud/RequirementInstancesPanel.h"

namespace Morvane::Match3 {

class LimitationsSystem;

/// What bounds the level: the moves, mostly.
class LimitationsPanel final : public RequirementInstancesPanel {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    const Instances& GetRequirementInstances() const override;

    Engine::Ref<LimitationsSystem> _limitationsSystem;
};

}
