/*
 * Makes the instance that keeps the running count, while the goal itself holds just the settings,
 * such as the tag to look for.
 */
#include "match3/levels/requirements/BonusItemConsumptionGoal.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/requirements/BonusItemConsumptionGoalInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BonusItemConsumptionGoal);

std::shared_ptr<RequirementInstance> BonusItemConsumptionGoal::CreateInstance(Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<BonusItemConsumptionGoalInstance>(*this);
}

}
