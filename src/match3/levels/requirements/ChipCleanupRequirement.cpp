/*
 * The goal supplies the tag, and the instance made here takes its count from generated chips
 * instead of a required number.
 */
#include "match3/levels/requirements/ChipCleanupRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/ChipCleanupRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipCleanupRequirement);

std::shared_ptr<RequirementInstance> ChipCleanupRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<ChipCleanupRequirementInstance>(*this);
}

}
