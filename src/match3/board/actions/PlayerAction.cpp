/*
 * Keeps an action's weight after calculating it once, and orders actions by it.
 */
#include "match3/board/actions/PlayerAction.h"

#include <cmath>

namespace Morvane::Match3 {

float PlayerAction::GetWeight()
{
    if (!_weight)
        _weight = CalculateWeight();
    return *_weight;
}

bool IsHeavier(PlayerAction* first, PlayerAction* second)
{
    // Two missing actions are equal: false both ways, as sorting requires.
    if (!first || !second)
        return first && !second;
    const float weight = first->GetWeight();
    const float other = second->GetWeight();
    return std::isnan(other) ? !std::isnan(weight) : weight > other;
}

}
