/*
 * Declares a criterion for CellImpactWeightCalculator that keeps no state about cells: each call
 * asks the two injected providers again.
 */
#pragma once

#include "match3/rules/weights/CellImpactWeightCalculator.h"

namespace Morvane::Match3 {

class HiddenObjectProvider;
class UnderlayComponentProvider;

/// Impacts are worth more where they uncover something hidden.
class HiddenObjectImpactWeightCalculator final
    : public Core::BaseBehaviour,
      public RegisteredImpactWeightCriterion<ICellImpactWeightCriterion, CellImpactWeightCalculator> {
public:
    static void Describe(Engine::TypeBuilder<HiddenObjectImpactWeightCalculator>& type);

    float CalculateImpactWeight(const CellComponent& cell) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    // A matching cell gets this whole value, however large the object below is, unless the
    // described field sets another.
    float _weight = 3;

    Engine::Ref<HiddenObjectProvider> _hiddenObjectProvider;
    Engine::Ref<UnderlayComponentProvider> _underlayComponentProvider;
};

}
