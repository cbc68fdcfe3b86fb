/*
 * Supplies the general requirements panel with the goals of the goals system.
 */
#include "match3/presentation/hud/GoalInstancesPanel.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/IGoalsSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GoalInstancesPanel);

void GoalInstancesPanel::InjectDependencies(Core::DependencyContainer& container)
{
    // This override replaces the base's injection, which must be called or the base's own
    // dependencies stay unresolved.
    RequirementInstancesPanel::InjectDependencies(container);
    container.Resolve(_goalsSystem);
}

const GoalInstancesPanel::Instances& GoalInstancesPanel::GetRequirementInstances() const
{
    return _goalsSystem->GetGoals();
}

}
