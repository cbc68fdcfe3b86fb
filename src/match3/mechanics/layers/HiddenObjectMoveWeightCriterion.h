/*
 * Declares a weight that is asked for without naming a cell, so each cell to be rated needs a
 * component of its own.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/rules/IWeightCriterion.h"

namespace Morvane::Match3 {

class HiddenObjectProvider;
class UnderlayComponentProvider;

/// Makes hints prefer cells with something hidden below. Sits on the cell.
class HiddenObjectMoveWeightCriterion final : public Core::BaseBehaviour,
                                              public Core::IInjectable,
                                              public IWeightCriterion {
public:
    static void Describe(Engine::TypeBuilder<HiddenObjectMoveWeightCriterion>& type);

    float CalculateWeight() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    // Used when the described field gives no other value. The result is this or 0, nothing
    // between.
    float _weight = 1;

    Engine::Ref<HiddenObjectProvider> _hiddenObjects;
    Engine::Ref<UnderlayComponentProvider> _underlays;
};

}
