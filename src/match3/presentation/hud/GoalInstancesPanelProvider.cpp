/*
 * Fetches the goals panel from the container during injection, to be handed out from then on.
 */
#include "match3/presentation/hud/GoalInstancesPanelProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/presentation/hud/GoalInstancesPanel.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GoalInstancesPanelProvider);

void GoalInstancesPanelProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_goalInstancesPanel);
}

}
