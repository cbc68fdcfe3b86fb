/*
 * Supplies the limitations kept by LimitationsSystem to the inherited panel, which builds and
 * removes their views.
 */
#include "match3/presentation/hud/LimitationsPanel.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/LimitationsSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LimitationsPanel);

void LimitationsPanel::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves the instantiator here, and its Init can't build views without it.
    RequirementInstancesPanel::InjectDependencies(container);
    container.Resolve(_limitationsSystem);
}

const LimitationsPanel::Instances& LimitationsPanel::GetRequirementInstances() const
{
    return _limitationsSystem->GetLimitations();
}

}
