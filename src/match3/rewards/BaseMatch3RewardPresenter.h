#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/invocation/DeferredInvocation.h"

namespace Morvane::Match3 {

class Match3Reward;

/// Shows how a reward comes onto the board.
class BaseMatch3RewardPresenter : public Core::BaseBehaviour {
public:
    /// Lock the hold until the reward may take effect.
    virtual void PresentGiveaway(Match3Reward& reward, const Core::Hold& giving) = 0;
};

}
