/*
 * Points the shared layer search at the overlay provider and rules out cells whose chip has a
 * second block. The kind of impact makes no difference to that.
 */
#include "match3/mechanics/layers/OverlayRequirementHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/OverlayComponent.h"
#include "match3/mechanics/layers/OverlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OverlayRequirementHelper);

void OverlayRequirementHelper::InjectDependencies(Core::DependencyContainer& container)
{
    SetLayers(container.Resolve<OverlayComponentProvider>());
}

bool OverlayRequirementHelper::IsReachable(const CellComponent& cell, const ImpactType*) const
{
    return !OverlayComponent::IsCovered(cell);
}

}
