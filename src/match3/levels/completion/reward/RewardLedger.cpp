/*
 * Payment and display run on separate totals, so an amount can be paid before the screen has
 * counted it.
 */
#include "match3/levels/completion/reward/RewardLedger.h"

#include <algorithm>

namespace Morvane::Match3 {

void RewardLedger::Settle(int others)
{
    const int owed = others + _countable - _settled;
    if (owed <= 0)
        return;
    _settled += owed;
    _paid += _purse(owed);
}

void RewardLedger::Count(int amount) { _counted += std::min(amount, _countable - _counted); }

int RewardLedger::GetShown(int others) const
{
    // With 10 settled and 7 taken by the purse, 3 are refused and held back from what is shown.
    const int refused = _settled - _paid;
    return std::max(0, others + _counted - refused);
}

}
