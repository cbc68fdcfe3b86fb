#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/rules/IWeightCriterion.h"

namespace Morvane::Match3 {

class ChipComponent;
class IGoalDemand;

/// What it is worth to hit this chip. Sits on the chip's object.
class DefaultChipMoveWeightCriterion final : public Core::BaseBehaviour,
                                             public Core::IInjectable,
                                             public IWeightCriterion {
public:
    float CalculateWeight() override;

    /// For scripted situations.
    float AdditionalWeight = 0;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<IGoalDemand> _goals;
    ChipComponent* _chip = nullptr; ///< on the same object
};

}
