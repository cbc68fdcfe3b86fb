#pragma once

#include "engine/Ref.h"
#include "match3/levels/requirements/IBonusCounter.h"
#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Match3 {

class MovesLimitationInstance;

/// The moves that are left, as rewards.
class MovesRequirementBonusCounter final : public Engine::Object, public IBonusCounter {
public:
    explicit MovesRequirementBonusCounter(MovesLimitationInstance& moves);

    int GetRewardCount() const override { return _remainingMoves / _rewardPrice; }
    /// One move, whatever the price of a reward.
    void Consume() override { SetRemainingMoves(_remainingMoves - 1); }

private:
    void OnMovesChanged();
    void SetRemainingMoves(int moves);

    const MovesLimitationInstance& _moves; ///< owns this object
    const int _rewardPrice;
    int _remainingMoves = 0;
};

}
