/*
 * Buys one product from a scripted store and writes down the answers of the purchase manager in
 * the order in which they come. When the store has answered, a popup tells the player, and the
 * caller hears of it once that popup is closed. Jumps of the clock and restarts of the game bring
 * about late and lost answers.
 */
#include "game/services/store/IAPManager.h"

#include "core/presentation/popups/PopupSystem.h"
#include "game/services/store/DesktopStore.h"
#include "support/GameTest.h"

namespace Morvane::Game {

/// A store that takes money, as a script tells it. The product brings 40 gems.
class IAPManagerTest : public GameTest {
protected:
    IAPManagerTest()
    {
        Run(Seconds(3));
        CloseWishes();
    }

    static DesktopStore& GetStore() { return dynamic_cast<DesktopStore&>(*Find<IStore>("scenes/global")); }
    void Buy()
    {
        Find<IAPManager>("scenes/global")
            ->Purchase(
                "gems.40", [this](const std::string&) { Answers += "bought "; },
                [this](const std::string&, StoreFailureReason reason) {
                    Answers += "failed " + std::to_string(int(reason)) + " ";
                });
    }
    static int GetGems() { return GetItem("Gems").GetCount(); }

    std::string Answers;
};

TEST_F(IAPManagerTest, TheAnswerComesWhenThePlayerHasReadIt)
{
    GetStore().Follow({});
    Buy();
    // The second is refused at once while the first still waits.
    Buy();
    EXPECT_EQ(Answers, "failed 1 ") << "one at a time";
    Run(Seconds(2.5f));
    EXPECT_TRUE(IsOpen("purchase-done"));
    EXPECT_EQ(Answers, "failed 1 ");
    const int gems = GetGems();
    CloseWishes();
    EXPECT_EQ(Answers, "failed 1 bought ");
    EXPECT_EQ(GetGems(), gems) << "whoever asked gives it";
}

TEST_F(IAPManagerTest, ARefusalLeavesTheWayOpen)
{
    GetStore().Follow({ .Answers = DesktopStore::Answer::Refused, .Reason = StoreFailureReason::PaymentDeclined });
    // Answers pile up, so the second round expects two refusals.
    for (const std::string answers : { "failed 5 ", "failed 5 failed 5 " }) {
        Buy();
        Run(Seconds(2.5f));
        EXPECT_TRUE(IsOpen("purchase-failed"));
        CloseWishes();
        EXPECT_EQ(Answers, answers);
    }
}

TEST_F(IAPManagerTest, WhatIsPaidTooLateIsGivenAllTheSame)
{
    GetStore().Follow({ .Answers = DesktopStore::Answer::Never });
    Buy();
    Run(Seconds(2));
    // The store never answers, so the jump of eleven minutes makes the manager give up with reason
    // 7.
    Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromMinutes(11));
    Run(Seconds(2));
    CloseWishes();
    EXPECT_EQ(Answers, "failed 7 ");

    const int gems = GetGems();
    // Nobody waits for this purchase any more, so the 40 gems are given without the caller, and no
    // answer is written.
    GetStore().Purchased.Raise("gems.40");
    EXPECT_EQ(GetGems(), gems + 40);
    GetStore().Follow({});
    Buy();
    Run(Seconds(2.5f));
    CloseWishes();
    EXPECT_EQ(Answers, "failed 7 bought ");
}

TEST_F(IAPManagerTest, AGameThatEndsTooEarlyStillOwesTheProduct)
{
    const int gems = GetGems();
    GetStore().Follow({});
    Buy();
    Run(Seconds(2.5f));
    EXPECT_TRUE(IsOpen("purchase-done"));
    // The popup was still open, so the caller had not been told. The gems come with the next start
    // and not again with the one after.
    StartAgain(Story::New);
    EXPECT_EQ(GetGems(), gems + 40);
    StartAgain(Story::New);
    EXPECT_EQ(GetGems(), gems + 40);
}

}
