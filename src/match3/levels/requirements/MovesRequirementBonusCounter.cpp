/*
 * Keeps its own copy of the unused moves, so that rewards can be consumed without changing the
 * moves instance. Each change of that instance replaces the copy.
 */
#include "match3/levels/requirements/MovesRequirementBonusCounter.h"

#include "match3/levels/requirements/MovesLimitationInstance.h"

#include <algorithm>

namespace Morvane::Match3 {

// GetRewardCount divides by the price, so it is kept at 1 or more. With 7 moves and a price of 3
// there are 2 rewards.
MovesRequirementBonusCounter::MovesRequirementBonusCounter(MovesLimitationInstance& moves)
    : _moves(moves)
    , _rewardPrice(std::max(moves.GetRewardBonusPrice(), 1))
    , _remainingMoves(std::max(moves.GetUnusedMoves(), 0))
{
    moves.Changed.Add(this, &MovesRequirementBonusCounter::OnMovesChanged);
}

void MovesRequirementBonusCounter::OnMovesChanged() { SetRemainingMoves(_moves.GetUnusedMoves()); }

void MovesRequirementBonusCounter::SetRemainingMoves(int moves)
{
    moves = std::max(moves, 0);
    // Consuming at 0 is clamped back to 0 and raises nothing.
    if (moves == _remainingMoves)
        return;
    _remainingMoves = moves;
    Changed.Raise();
}

}
