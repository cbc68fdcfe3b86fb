/*
 * Checks the sums of a ledger that pays through a callback as soon as it is settled, while the
 * amount on show catches up as the coins are counted.
 */
#include "match3/levels/completion/reward/RewardLedger.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Match3 {

class RewardLedgerTest : public testing::Test {
protected:
    int Room = 100;
    std::vector<int> Payments;
    // Pays no more than there is room for and returns what was really taken, which the ledger has
    // to go by.
    RewardLedger Ledger { [this](int amount) {
        Payments.push_back(std::min(amount, Room));
        Room -= Payments.back();
        return Payments.back();
    } };
};

TEST_F(RewardLedgerTest, EverythingIsPaidOnceAndAtOnceAndCountedLater)
{
    Ledger.Owe(3);
    Ledger.Owe(4);
    // Pays 3 + 4 + 10. The argument is a running total, so the same 10 again pays nothing.
    Ledger.Settle(10);
    Ledger.Settle(10);
    EXPECT_EQ(Payments, std::vector({ 17 }));
    EXPECT_EQ(Ledger.GetShown(10), 10);

    Ledger.Count(3);
    EXPECT_EQ(Ledger.GetShown(12), 15) << "what has come since is shown before it is paid";
    Ledger.Owe(2);
    // Pays the 2 newly owed and the 2 by which the total rose from 10 to 12.
    Ledger.Settle(12);
    EXPECT_EQ(Payments, std::vector({ 17, 4 }));
    // Without a number everything owed is counted: 3 + 4 + 2 = 9. One more after that must not
    // raise it.
    Ledger.Count();
    Ledger.Count(1); // a coin that was late
    EXPECT_EQ(Ledger.GetCounted(), 9);
    EXPECT_EQ(Ledger.GetShown(12), Ledger.GetPaid());
}

TEST_F(RewardLedgerTest, WhatThePlayerHasNoRoomForIsNotShown)
{
    Room = 5;
    Ledger.Owe(4);
    Ledger.Settle(3);
    EXPECT_EQ(Ledger.GetPaid(), 5);
    // Of 7 only 5 were taken, and the missing 2 come off what is shown: 3 - 2 = 1, and 3 + 4 - 2 =
    // 5 once all is counted.
    EXPECT_EQ(Ledger.GetShown(3), 1);
    Ledger.Count();
    EXPECT_EQ(Ledger.GetShown(3), 5);
    Room = 10;
    Ledger.Settle(3);
    EXPECT_EQ(Ledger.GetPaid(), 5) << "it is gone";
}

}
