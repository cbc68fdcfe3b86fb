/*
 * Makes the running instance of this goal through the instantiator and passes itself along as the
 * requirement to be met.
 */
#include "match3/mechanics/layers/GeneratedUnderlayRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/GeneratedUnderlayRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GeneratedUnderlayRequirement);

std::shared_ptr<RequirementInstance> GeneratedUnderlayRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<GeneratedUnderlayRequirementInstance>(*this);
}

}
