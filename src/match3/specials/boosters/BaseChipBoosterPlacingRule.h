#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;

/// Says in which cells a chip booster may put its chip.
class BaseChipBoosterPlacingRule : public Core::BaseBehaviour {
public:
    virtual bool CanBePlaced(const ChipComponent& chip, const CellComponent& cell) const = 0;
};

}
