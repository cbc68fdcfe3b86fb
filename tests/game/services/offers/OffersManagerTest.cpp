/*
 * Follows offers from the moment their conditions are met until they run out, give way or are
 * sold. The tests steer them through item counts and the clock, then let UpdateOffers decide what
 * is active and PromoteOffers what is shown. The two are separate: an active offer need not have
 * its popup open, so IsActive and IsOpen are asked apart. The last two tests take a hidden offer
 * and the offer buttons by themselves.
 */
#include "game/services/offers/OffersManager.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/DeserializationState.h"
#include "core/state/items/ProductPack.h"
#include "core/state/nodes/DictionaryNode.h"
#include "core/state/nodes/ListNode.h"
#include "core/state/variables/DataVariable.h"
#include "engine/content/Template.h"
#include "game/services/offers/HiddenOffer.h"
#include "game/services/offers/PopupOffer.h"
#include "match3/levels/completion/LevelCompleteChecker.h"
#include "support/GameTest.h"
#include "support/WonLevels.h"

namespace Morvane::Game {

/// The offers of the game, for a player who has won the first levels.
class OffersManagerTest : public GameTest {
protected:
    OffersManagerTest()
    {
        Run(Seconds(3));
        CloseWishes();
        // With 5 lives and 100 coins neither the offer for lives nor the one for coins has a
        // reason to stand, so a test brings one about by lowering a count.
        Set("Lives", 5);
        Set("Gems", 20);
        Set("Coins", 100);
        Match3::SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/home"),
            { "match3/levels/03-bone", "match3/levels/05-pond", "match3/levels/08-fish" });
    }

    // Spends all there is and then receives the new count, so the result does not depend on what
    // was there: from 100 coins to 10, 100 go and 10 come.
    static void Set(const std::string& item, int count)
    {
        auto& instance = GetItem(item);
        instance.TrySpend(instance.GetCount());
        instance.TryReceive(count);
    }

    Engine::AssetRef<PopupOffer> GetOffer(const std::string& name) const
    {
        return Engine::AssetStore::Current().Load<PopupOffer>("bank/offers/" + name);
    }
    // The asset describes the offer; whether it is active is known to the instance that the
    // manager keeps for it.
    bool IsActive(const std::string& name) const { return Offers->GetOfferInstance(GetOffer(name))->IsActive(); }
    bool IsOpen(const std::string& name) const
    {
        return Find<Core::PopupSystem>("scenes/home")->IsShowingPopup(GetOffer(name)->GetPopup());
    }
    // Moves the clock without running a frame, so the tests call UpdateOffers themselves when the
    // manager has to notice.
    static void Wait(Engine::TimeSpan time) { Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + time); }

    Core::Resolved<OffersManager> Offers = Find<OffersManager>("scenes/home");
};

TEST_F(OffersManagerTest, AnOfferStandsForItsTimeAndCanComeAgain)
{
    Run(Seconds(5));
    EXPECT_FALSE(IsActive("coins"));
    Set("Coins", 10);
    // No call to UpdateOffers here: the manager has to find the change by itself within these
    // seconds.
    Run(Seconds(5));
    EXPECT_TRUE(IsActive("coins"));
    Set("Coins", 100);
    Wait(Engine::TimeSpan::FromMinutes(119));
    Offers->UpdateOffers();
    EXPECT_TRUE(IsActive("coins")) << "its conditions matter only in the beginning";
    // Makes 121 minutes in all, so the end lies between 119 and 121. The coins are back at 100 by
    // now, which keeps the offer from starting again in the same update.
    Wait(Engine::TimeSpan::FromMinutes(2));
    Offers->UpdateOffers();
    EXPECT_FALSE(IsActive("coins"));

    Set("Coins", 10);
    Offers->UpdateOffers();
    EXPECT_TRUE(IsActive("coins"));
}

TEST_F(OffersManagerTest, TheMoreImportantOfferTakesThePlace)
{
    Set("Coins", 10);
    Offers->UpdateOffers();
    ASSERT_TRUE(IsActive("coins"));
    Set("Lives", 0);
    // The change is given two updates, and only the result counts. Coins are still at 10, so their
    // offer goes because lives matter more and not because its own reason is gone.
    Offers->UpdateOffers();
    Offers->UpdateOffers();
    EXPECT_TRUE(IsActive("lives"));
    EXPECT_FALSE(IsActive("coins"));
}

TEST_F(OffersManagerTest, AnOfferIsShownOnceInItsIntervalAndSoldOnce)
{
    Set("Coins", 10);
    Offers->UpdateOffers();
    Offers->Start(Offers->PromoteOffers());
    Run(Seconds(1));
    EXPECT_TRUE(IsOpen("coins"));
    CloseWishes();
    // The clock has not been moved on, so this falls into the same interval as the first
    // promotion.
    Offers->Start(Offers->PromoteOffers());
    Run(Seconds(1));
    EXPECT_FALSE(IsOpen("coins"));

    const auto pack = GetOffer("coins")->GetProductPack();
    Find<Core::ProductPackInstanceContainer>("scenes/home")->GetInstance(pack)->GiveForFree();
    EXPECT_FALSE(IsActive("coins"));
    // Whatever the pack has added is taken away again, so a lack of need cannot be the reason why
    // the offer stays away.
    Set("Coins", 10);
    Offers->UpdateOffers();
    EXPECT_FALSE(IsActive("coins"));
}

TEST_F(OffersManagerTest, LivesAreNotOfferedToWhoHasThemAll)
{
    Set("Lives", 0);
    Offers->UpdateOffers();
    // Filled up without another update, so the offer is still active and only its promotion can
    // hold it back. With 1 life the same active offer is shown.
    Set("Lives", 5);
    ASSERT_TRUE(IsActive("lives"));
    Offers->Start(Offers->PromoteOffers());
    Run(Seconds(1));
    EXPECT_FALSE(IsOpen("lives"));
    Set("Lives", 1);
    Offers->Start(Offers->PromoteOffers());
    Run(Seconds(1));
    EXPECT_TRUE(IsOpen("lives"));
}

TEST_F(OffersManagerTest, AHiddenOfferOnlyTellsThatItStands)
{
    auto& asset = LoadAsset<HiddenOffer>("hidden",
        R"({ "type": "HiddenOffer", "_offerActivityDuration": "1:00:00", "_offerActivityChanged": "bank/offers/changed" })");
    // Created directly from its asset, so the manager has no part in what follows.
    const auto offer = asset.CreateInstance(*Find<Core::Instantiator>("scenes/global"));
    // Listens before Activate, which is expected to raise the event once. The duration is one
    // hour, so the 61 minutes below go past its end.
    Counter changes(offer->GetOfferActivityChanged());
    offer->Activate();
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(offer->IsActive());
    EXPECT_FALSE(offer->CanPromote());
    EXPECT_FALSE(offer->HasEnded());
    Wait(Engine::TimeSpan::FromMinutes(61));
    EXPECT_TRUE(offer->HasEnded());
}

TEST_F(OffersManagerTest, ButtonsOfOffersAreLoadedOnceTheirPlaceIsSeen)
{
    // Each pair names an offer and the button to load for it, so two pairs must give two children.
    const auto& place = LoadAsset<Engine::Template>("place", R"({ "type": "Template", "object": { "components": [
        { "type": "OfferButtonsSpawner", "_offerButtonsMap": [
            [ "bank/offers/lives", "popups/button-blue" ], [ "bank/offers/coins", "popups/button-blue" ] ] } ] } })");
    auto& buttons = Find<Core::Instantiator>("scenes/home")->Instantiate(place.GetRoot());
    Run(Seconds(1));
    EXPECT_EQ(buttons.GetChildren().size(), 2u);
    // Seeing the place a second time must not load the buttons again, or there would be four.
    buttons.SetActive(false);
    buttons.SetActive(true);
    Run(Seconds(1));
    EXPECT_EQ(buttons.GetChildren().size(), 2u);
}

}
