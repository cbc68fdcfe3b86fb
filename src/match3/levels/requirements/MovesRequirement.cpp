/*
 * Turns the moves requirement into its running counterpart: CreateInstance has the instantiator
 * build a MovesRequirementInstance, the kind that reports a lost level at the end of the moves.
 */
#include "match3/levels/requirements/MovesRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/MovesRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesRequirement);

std::shared_ptr<RequirementInstance> MovesRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<MovesRequirementInstance>(*this);
}

}
