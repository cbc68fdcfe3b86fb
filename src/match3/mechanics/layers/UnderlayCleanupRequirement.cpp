/*
 * Hands this requirement to the instantiator, which builds the tracking object for underlays
 * around it; callers see just a general requirement instance.
 */
#include "match3/mechanics/layers/UnderlayCleanupRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/UnderlayCleanupRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayCleanupRequirement);

std::shared_ptr<RequirementInstance> UnderlayCleanupRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<UnderlayCleanupRequirementInstance>(*this);
}

}
