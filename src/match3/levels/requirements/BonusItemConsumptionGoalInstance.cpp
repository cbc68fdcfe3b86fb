/*
 * Registers the type, whose own methods are all defined inside the class.
 */
#include "match3/levels/requirements/BonusItemConsumptionGoalInstance.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BonusItemConsumptionGoalInstance);

}
