#pragma once

#include "core/app/BaseBehaviour.h"

#include <vector>

namespace Morvane::Match3 {

class ChipComponent;
class DefaultChipMoveWeightCriterion;

/// Makes hints prefer certain chips, as content asks for it.
class SourceChipsMoveWeightModifier final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SourceChipsMoveWeightModifier>& type);

    /// Once for each chip.
    void ApplyAdditionalWeight(Engine::Ref<ChipComponent> chip);
    void RevertAll();

private:
    float _additionalWeight = 0;
    std::vector<Engine::Ref<DefaultChipMoveWeightCriterion>> _touchedCriteria;
};

}
