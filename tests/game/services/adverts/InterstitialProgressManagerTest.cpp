/*
 * Shows interstitials through AdsManager, with DesktopAdverts told that one is ready, and counts
 * gems to see which advert of a row pays. Watch brings each advert to its end before the next, so
 * a test can go on with a row after a restart. The second test stops in the middle of an advert
 * instead and opens the shop from there.
 */
#include "game/services/adverts/InterstitialProgressManager.h"
#include "core/presentation/popups/PopupSystem.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/DesktopAdverts.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class InterstitialProgressManagerTest : public GameTest {
protected:
    InterstitialProgressManagerTest() { CloseWishes(); }

    void Watch(int adverts)
    {
        dynamic_cast<DesktopAdverts&>(*Find<IAdverts>("scenes/global")).Follow({ .IsInterstitialReady = true });
        for (; adverts > 0; --adverts) {
            // Captured by reference, so the callback has to come within the 8 seconds run below,
            // while the flag is alive.
            bool hasGoneOn = false;
            Find<AdsManager>("scenes/global")->ShowInterstitial("level-complete", [&] { hasGoneOn = true; });
            Run(Seconds(8));
            EXPECT_TRUE(hasGoneOn);
        }
    }
    static int CountGems() { return GetItem("Gems").GetCount(); }
};

TEST_F(InterstitialProgressManagerTest, TheLastAdvertOfTheRowBringsGems)
{
    const int before = CountGems();
    Watch(3);
    EXPECT_EQ(CountGems(), before);

    // The row outlives the restart: three adverts before it and two after it make five, and the
    // fifth brings 5 gems.
    StartAgain();
    Watch(1);
    EXPECT_EQ(CountGems(), before);
    Watch(1);
    EXPECT_EQ(CountGems(), before + 5);
    Watch(1);
    EXPECT_EQ(CountGems(), before + 5) << "a new row";
}

TEST_F(InterstitialProgressManagerTest, TheShopIsOpenBetweenTwoAdverts)
{
    dynamic_cast<DesktopAdverts&>(*Find<IAdverts>("scenes/global")).Follow({ .IsInterstitialReady = true });
    bool hasGoneOn = false;
    Find<AdsManager>("scenes/global")->ShowInterstitial("level-complete", [&] { hasGoneOn = true; });
    Run(Seconds(2.5f));
    Find<AdsManager>("scenes/global")
        ->GetObject()
        .GetInChildren<InterstitialProgressManager>()
        ->OnPurchaseButtonPressed();
    Run(Seconds(2));
    const auto shop = Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup();
    ASSERT_TRUE(shop);
    EXPECT_FALSE(hasGoneOn);
    shop->Hide();
    Run(Seconds(1));
    EXPECT_TRUE(hasGoneOn);
}

}
