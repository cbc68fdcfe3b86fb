/*
 * Makes the objects that count progress for two kinds of blocker goals. Each requirement passes
 * itself to its instance, one that counts consumed units or one that counts projectiles, and
 * creation goes through the instantiator and not a plain constructor call.
 */
#include "match3/mechanics/blockers/StubHolderConsumptionRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/blockers/ProjectileRequirementInstance.h"
#include "match3/mechanics/blockers/StubHolderConsumptionRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(StubHolderConsumptionRequirement);
REGISTER_TYPE(ProjectileRequirement);

std::shared_ptr<RequirementInstance> StubHolderConsumptionRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<StubHolderConsumptionRequirementInstance>(*this);
}

std::shared_ptr<RequirementInstance> ProjectileRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<ProjectileRequirementInstance>(*this);
}

}
