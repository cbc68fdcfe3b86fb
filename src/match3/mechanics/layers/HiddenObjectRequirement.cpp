/*
 * Makes the running counterpart of this goal through the instantiator, and passes the requirement
 * itself along as the source of its settings.
 */
#include "match3/mechanics/layers/HiddenObjectRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/HiddenObjectRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectRequirement);

std::shared_ptr<RequirementInstance> HiddenObjectRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<HiddenObjectRequirementInstance>(*this);
}

}
