/*
 * Opens the bank in a running game, presses its buttons and compares two numbers for an item: the
 * count the player owns and the one shown to him. A pack paid with gems changes the first at once,
 * while the second follows when the goods have flown to their counter. The runs between the checks
 * give that flight its time.
 */
#include "game/ui/bank/BankPopup.h"

#include "core/presentation/popups/PopupSystem.h"
#include "engine/SceneObject.h"
#include "engine/ui/Button.h"
#include "game/services/store/BasePurchaseButton.h"
#include "game/services/store/DesktopStore.h"
#include "game/ui/bank/BankSwitchConfigurationButton.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class BankPopupTest : public GameTest {
protected:
    BankPopupTest()
    {
        Run(Seconds(3));
        CloseWishes();
    }

    void OpenBank()
    {
        Bank = dynamic_cast<BankPopup&>(Open("bank"));
        Run(Seconds(1));
    }
    /// None for a pack that is not for sale.
    Engine::Ref<Engine::Button> FindButton(const std::string& pack) const
    {
        // A button may carry the guid of its pack or a plain id such as gems.40.
        const auto id = Engine::AssetStore::Current().FindGuid("bank/packs/" + pack);
        for (const auto& button : Bank->GetObject().GetAllInChildren<BasePurchaseButton>())
            if (button->GetPurchaseId() == id || button->GetPurchaseId() == pack)
                return button->GetObject().Get<Engine::Button>();
        return {};
    }
    static int GetCount(const std::string& item) { return GetItem(item).GetCount(); }
    static int GetShownCount(const std::string& item) { return GetItem(item).GetShownCount(); }

    Engine::Ref<BankPopup> Bank;
};

TEST_F(BankPopupTest, APackIsPaidAtOnceAndFliesToItsCounter)
{
    OpenBank();
    const int coins = GetCount("Coins");
    const int gems = GetCount("Gems");
    // The price of 10 gems leaves the shown count at once, while the 180 coins are owned but not
    // yet shown.
    FindButton("coins-some")->Clicked.Raise();
    EXPECT_EQ(GetCount("Coins"), coins + 180);
    EXPECT_EQ(GetShownCount("Gems"), gems - 10);
    EXPECT_EQ(GetShownCount("Coins"), coins);
    const auto more = Bank->GetObject().GetInChildren<BankSwitchConfigurationButton>();
    Run(Seconds(0.6f));
    EXPECT_TRUE(more->IsActiveAndEnabled());
    Run(Seconds(3.4f));
    EXPECT_EQ(GetShownCount("Coins"), coins + 180);
    EXPECT_TRUE(FindButton("coins-some")->IsInteractable()) << "ten gems are left";
    EXPECT_FALSE(FindButton("coins-many")->IsInteractable());

    FindButton("starters")->Clicked.Raise();
    Run(Seconds(0.6f));
    EXPECT_FALSE(more->IsActiveAndEnabled()) << "the packs make room for the bag that helpers fly to";
    Run(Seconds(3.4f));
    EXPECT_TRUE(more->IsActiveAndEnabled());

    Bank->StartResetPack();
    // A second reset while the first still runs must leave the buttons usable.
    Bank->StartResetPack();
    Run(Seconds(2));
    EXPECT_TRUE(FindButton("coins-some")->IsInteractable());
}

TEST_F(BankPopupTest, NothingIsCountedTwiceWhenSomebodyElseShowsTheWholeCount)
{
    OpenBank();
    FindButton("coins-some")->Clicked.Raise();
    // The whole count is shown while the coins still fly, so their arrival must not add another
    // 180.
    GetItem("Coins").ShowCount();
    Run(Seconds(4));
    EXPECT_EQ(GetShownCount("Coins"), GetCount("Coins"));
}

TEST_F(BankPopupTest, WhoWantsMoreGemsSeesAtOnceWhereTheyComeFrom)
{
    Tap("scenes/home", "Screen/Counters/Gems/Plus");
    const auto* packs = World->FindSceneByPath("popups/bank")->GetRoots().back()->FindChild("Panel/Content/Packs");
    // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the note. It has
    // to lie inside the rectangle of the packs.
    const auto note = packs->FindChild("List/Gems")->GetTransform().As<Engine::RectTransform>()->GetWorldCorners();
    EXPECT_TRUE(packs->GetTransform().As<Engine::RectTransform>()->Contains(((note[0] + note[2]) / 2).Flat()));
}

TEST_F(BankPopupTest, MorePacksComeWhenThePlayerAsksForThem)
{
    OpenBank();
    EXPECT_FALSE(FindButton("hammer"));
    const auto more = Bank->GetObject().GetInChildren<BankSwitchConfigurationButton>();
    EXPECT_TRUE(more->IsActiveAndEnabled());
    more->SwitchConfig();
    Run(Seconds(2));
    EXPECT_TRUE(FindButton("hammer"));
    EXPECT_FALSE(more->IsActiveAndEnabled());
}

TEST_F(BankPopupTest, GemsAreSoldWhereThereIsAStore)
{
    OpenBank();
    EXPECT_FALSE(FindButton("gems.40"));
    CloseWishes();

    // The bank is closed before the store gets a price and opened again after it, and then it
    // offers the gems.
    dynamic_cast<DesktopStore&>(*Find<IStore>("scenes/home")).Follow({ .Prices { { { "gems.40", "2,99 €" } } } });
    OpenBank();
    const int gems = GetCount("Gems");
    FindButton("gems.40")->Clicked.Raise();
    Run(Seconds(3));
    // The gems are given once this popup is gone, and then they have five seconds to fly.
    Find<Core::PopupSystem>("scenes/home")->Hide(LoadPopup("purchase-done"));
    Run(Seconds(5));
    EXPECT_EQ(GetCount("Gems"), gems + 40);
    EXPECT_EQ(GetShownCount("Gems"), gems + 40);
}

}
