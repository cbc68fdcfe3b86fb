/*
 * Registers both instance types, which need no code outside their classes.
 */
#include "match3/levels/requirements/ChipConsumptionRequirementInstance.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipConsumptionRequirementInstance);
REGISTER_TYPE(ChipConsumptionGoalWithoutFlyInstance);

}
