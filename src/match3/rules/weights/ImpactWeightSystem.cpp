/*
 * Registers the root container, which sums the criteria for the whole board.
 */
#include "match3/rules/weights/ImpactWeightSystem.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ImpactWeightSystem);

}
