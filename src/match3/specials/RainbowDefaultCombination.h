#pragma once

#include "match3/specials/BaseChipsSwapCombination.h"

namespace Morvane::Match3 {

class ChipTag;

/// A rainbow with an ordinary chip: takes that chip's colour.
class RainbowDefaultCombination final : public BaseChipsSwapCombination {
public:
    using BaseChipsSwapCombination::BaseChipsSwapCombination;

private:
    Impacts ScheduleImpact() override;
    void OnSourceCancelling();

    Engine::Ref<ChipTag> _previousTargetChipTag;
};

}
