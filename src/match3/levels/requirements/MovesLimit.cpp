/*
 * Turns the moves limit into its running counterpart: CreateInstance has the instantiator build a
 * MovesLimitInstance, which keeps this object as its base requirement.
 */
#include "match3/levels/requirements/MovesLimit.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/MovesLimitInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesLimit);

std::shared_ptr<RequirementInstance> MovesLimit::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<MovesLimitInstance>(*this);
}

}
