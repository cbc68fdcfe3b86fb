/*
 * Points the layer search at underlays but judges each by the chip on top: that chip must be one
 * that the impact can hit. An underlay on an empty cell is not aimed at.
 */
#include "match3/mechanics/layers/UnderlayRequirementHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/ChipStack.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayRequirementHelper);

void UnderlayRequirementHelper::InjectDependencies(Core::DependencyContainer& container)
{
    SetLayers(container.Resolve<UnderlayComponentProvider>());
}

bool UnderlayRequirementHelper::IsReachable(const CellComponent& cell, const ImpactType* impactType) const
{
    return !cell.IsEmpty() && CanBeImpacted(*cell.GetChip(), impactType);
}

}
