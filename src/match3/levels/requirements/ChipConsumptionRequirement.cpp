/*
 * Chooses the instance for each kind of goal: ChipConsumptionGoal inherits the creation from its
 * base, and the goal without flight overrides it.
 */
#include "match3/levels/requirements/ChipConsumptionRequirement.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/ChipConsumptionRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipConsumptionRequirement);
REGISTER_TYPE(ChipConsumptionGoal);
REGISTER_TYPE(ChipConsumptionGoalWithoutFly);

std::shared_ptr<RequirementInstance> ChipConsumptionRequirement::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<ChipConsumptionRequirementInstance>(*this);
}

std::shared_ptr<RequirementInstance> ChipConsumptionGoalWithoutFly::CreateInstance(Core::Instantiator& instantiator)
{
    // This instance differs from the base's in IsFlightNeeded alone; it counts the same chips.
    return instantiator.InstantiateObject<ChipConsumptionGoalWithoutFlyInstance>(*this);
}

}
