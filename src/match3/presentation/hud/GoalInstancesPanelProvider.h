/*
 * Offers the goals panel behind a small interface, so that callers depend neither on the providing
 * component nor on how the panel is found.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"

namespace Morvane::Match3 {

class GoalInstancesPanel;

/// For those outside the level's scene who need its goals on the screen.
class IGoalInstancesPanelProvider {
public:
    // Allows an implementation to be deleted through the interface.
    virtual ~IGoalInstancesPanelProvider() = default;
    virtual Engine::Ref<GoalInstancesPanel> GetGoalInstancesPanel() const = 0;
};

class GoalInstancesPanelProvider final : public Core::BaseBehaviour,
                                         public IGoalInstancesPanelProvider,
                                         public Core::IInjectable {
public:
    // Injection fills the reference, so it must have run before the first call.
    Engine::Ref<GoalInstancesPanel> GetGoalInstancesPanel() const override { return _goalInstancesPanel; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<GoalInstancesPanel> _goalInstancesPanel;
};

}
