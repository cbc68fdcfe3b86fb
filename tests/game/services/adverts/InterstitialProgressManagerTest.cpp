#include "core/state/items/InstanceContainers.h"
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
            bool hasGoneOn = false;
            Find<AdsManager>("scenes/global")->ShowInterstitial("level-complete", [&] { hasGoneOn = true; });
            Run(Seconds(8));
            EXPECT_TRUE(hasGoneOn);
        }
    }
    static int CountGems()
    {
        const auto gems = Engine::AssetStore::Current().Load<Core::CountedItem>("items/Gems");
        return Find<Core::CountedItemInstanceContainer>("scenes/home")->GetInstance(gems)->GetCount();
    }
};

TEST_F(InterstitialProgressManagerTest, TheLastAdvertOfTheRowBringsGems)
{
    const int before = CountGems();
    Watch(3);
    EXPECT_EQ(CountGems(), before);

    StartAgain();
    Watch(1);
    EXPECT_EQ(CountGems(), before);
    Watch(1);
    EXPECT_EQ(CountGems(), before + 5);
    Watch(1);
    EXPECT_EQ(CountGems(), before + 5) << "a new row";
}

}
