/*
 * Raises a goal by one with each unit that a blocker reports as consumed, without waiting for a
 * view.
 */
#pragma once

#include "match3/mechanics/blockers/StubHolderRequirementInstance.h"

namespace Morvane::Match3 {

class StubHolderConsumptionRequirementInstance final : public StubHolderRequirementInstance {
public:
    using StubHolderRequirementInstance::StubHolderRequirementInstance;

private:
    void Listen(BaseStubHolder& holder) override;
    void OnUnitConsumed() { SetCounter(GetCounter() + 1); }
};

}
