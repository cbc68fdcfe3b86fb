/*
 * Lets the inherited counter follow underlays. Base injection comes first, then the subscription
 * to the underlay provider, whose additions drive the count up.
 */
#include "match3/mechanics/layers/UnderlayCleanupRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayCleanupRequirementInstance);

void UnderlayCleanupRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    LayerCleanupRequirementInstance::InjectDependencies(container);
    Count(*container.Resolve<UnderlayComponentProvider>());
}

}
