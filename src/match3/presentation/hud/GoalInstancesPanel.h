#pragma once

#include "match3/presentation/hud/RequirementInstancesPanel.h"

namespace Morvane::Match3 {

class IGoalsSystem;

/// What the player has to reach, with how much of it is left.
class GoalInstancesPanel : public RequirementInstancesPanel {
protected:
    const Instances& GetRequirementInstances() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<IGoalsSystem> _goalsSystem;
};

}
