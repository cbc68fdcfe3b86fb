/*
 * Subscribes the goal to the UnitConsumed event of each holder that Listen is given, which is what
 * drives its counter.
 */
#include "match3/mechanics/blockers/StubHolderConsumptionRequirementInstance.h"

#include "engine/TypeBuilder.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(StubHolderConsumptionRequirementInstance);

void StubHolderConsumptionRequirementInstance::Listen(BaseStubHolder& holder)
{
    holder.UnitConsumed.Add(this, &StubHolderConsumptionRequirementInstance::OnUnitConsumed);
}

}
