#pragma once

#include <functional>
#include <limits>
#include <utility>

namespace Morvane::Match3 {

/// What a won level owes the player of one item, what he has been paid, and what of that the screen has counted.
class RewardLedger final {
public:
    /// Hands over an amount, and tells how much of it the player had room for.
    using Purse = std::function<int(int amount)>;
    static constexpr int Everything = std::numeric_limits<int>::max();

    explicit RewardLedger(Purse purse)
        : _purse(std::move(purse))
    {
    }

    /// To be counted on the screen, one by one.
    void Owe(int amount) { _countable += amount; }
    /// Pays at once whatever is owed and has not been paid yet: the countable amounts, and others that are simply
    /// there.
    void Settle(int others);

    /// So much of the countable amounts has arrived on the screen, or all that is left.
    void Count(int amount = Everything);

    int GetPaid() const { return _paid; }
    int GetCounted() const { return _counted; }
    /// What the screen can tell the player now. In the end that is what he was paid.
    int GetShown(int others) const;

private:
    Purse _purse;
    int _countable = 0;
    int _counted = 0;
    int _settled = 0; ///< paid, or refused for want of room
    int _paid = 0;
};

}
