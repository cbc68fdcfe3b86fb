/*
 * Ties the shared layer count to overlays: once the base class has its dependencies, it subscribes
 * to the overlay provider, and the counter follows from there.
 */
#include "match3/mechanics/layers/OverlayCleanupRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/OverlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OverlayCleanupRequirementInstance);

void OverlayCleanupRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    LayerCleanupRequirementInstance::InjectDependencies(container);
    Count(*container.Resolve<OverlayComponentProvider>());
}

}
