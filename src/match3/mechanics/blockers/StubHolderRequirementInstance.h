#pragma once

#include "match3/levels/requirements/ChipRequirementInstance.h"

#include <vector>

namespace Morvane::Match3 {

class BaseStubHolder;

/// Base of goals about blockers that cover several cells: finds each of them once, by its chips.
class StubHolderRequirementInstance : public ChipRequirementInstance {
public:
    using ChipRequirementInstance::ChipRequirementInstance;

protected:
    void OnChipGenerated(ChipComponent& chip, GenerationSource source) override;
    virtual void Listen(BaseStubHolder& holder) = 0;

private:
    std::vector<Engine::Ref<BaseStubHolder>> _holders;
};

}
