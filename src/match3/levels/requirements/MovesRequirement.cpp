#include "match3/levels/requirements/MovesRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/MovesRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesRequirement);

void MovesRequirement::Describe(Engine::TypeBuilder<MovesRequirement>& type) { type.Base<MovesLimitationBase>(); }

std::shared_ptr<RequirementInstance> MovesRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<MovesRequirementInstance>(*this);
}

}
