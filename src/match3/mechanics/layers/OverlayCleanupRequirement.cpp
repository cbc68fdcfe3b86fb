/*
 * Turns the goal's data into the object that tracks its progress, built by the instantiator with
 * this requirement as its constructor argument.
 */
#include "match3/mechanics/layers/OverlayCleanupRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/OverlayCleanupRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OverlayCleanupRequirement);

std::shared_ptr<RequirementInstance> OverlayCleanupRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<OverlayCleanupRequirementInstance>(*this);
}

}
