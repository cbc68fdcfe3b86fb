/*
 * Narrows the cells that the underlay helper accepts to those with a hidden object below.
 */
#include "match3/mechanics/layers/HiddenObjectRequirementHelper.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectRequirementHelper);

void HiddenObjectRequirementHelper::InjectDependencies(Core::DependencyContainer& container)
{
    UnderlayRequirementHelper::InjectDependencies(container);
    container.Resolve(_hiddenObjects);
}

bool HiddenObjectRequirementHelper::IsReachable(const CellComponent& cell, const ImpactType* impactType) const
{
    // The base is asked only if something lies below, and can still refuse the cell for this
    // impact type.
    return _hiddenObjects->HasObjectBelow(cell) && UnderlayRequirementHelper::IsReachable(cell, impactType);
}

}
