/*
 * Declares the move counter whose end wins the level; counting is inherited, and only the
 * judgement of a change is its own.
 */
#pragma once

#include "match3/levels/requirements/MovesLimitationInstance.h"

namespace Morvane::Match3 {

class MovesLimitInstance final : public MovesLimitationInstance {
public:
    using MovesLimitationInstance::MovesLimitationInstance;

private:
    Requirement::ModificationType CalculateModificationType(int diff) const override;
};

}
