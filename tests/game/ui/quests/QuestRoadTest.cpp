/*
 * Plays the quests of the home from the wish list to the gifts, and checks coins, gems, lives and
 * the current episode on the way. The helpers press buttons on whichever popup is showing; an
 * activity is then skipped and some seconds pass before the result is read. Many checks compare an
 * item's real count with its shown count, because the two change at different moments. Some tests
 * finish quests by setting their state, to reach a gift without playing.
 */
#include "core/app/controls/GameControlsSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/CanvasGroup.h"
#include "game/pet/PetsSettings.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/services/adverts/DesktopAdverts.h"
#include "game/services/adverts/RewardsContainingRewardedVideoButton.h"
#include "game/ui/quests/CompleteQuestButton.h"
#include "game/ui/quests/QuestAdvertisementRewardsPopup.h"
#include "game/ui/quests/QuestItem.h"
#include "game/ui/quests/QuestPopup.h"
#include "game/ui/quests/QuestRewardPresenter.h"
#include "game/ui/quests/QuestRewardVideoItem.h"
#include "game/ui/quests/QuestRewardsPopup.h"
#include "support/Fields.h"
#include "support/GameTest.h"

namespace Morvane::Game {

/// The chapters of the game as they are. A new game greets the player with the first wishes.
class QuestRoadTest : public GameTest {
protected:
    QuestRoadTest()
    {
        // Whoever skips their baths is asked for their names later.
        for (const auto* pet : { "progression/new-friend/pet", "progression/yellow-boot/pet" })
            Find<PetsSettings>("scenes/home")->GetSettings(Engine::AssetStore::Current().Load<PetId>(pet)).Name = "Tom";
        // The greeting needs this time; tests that do not close the wishes rely on the list being
        // open from here on.
        Run(Seconds(3));
    }

    template <class T>
    static Engine::Ref<T> FindPopup()
    {
        // The cast gives null when another popup, or none, is showing. Tests use this to ask which
        // popup is current.
        return dynamic_cast<T*>(Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup().Get());
    }
    static std::string GetEpisode()
    {
        return Find<ProgressionManager>("scenes/home")->GetCurrentEpisodeData()->GetPath();
    }

    static void OpenWishes() { Find<Core::PopupSystem>("scenes/home")->Show(LoadPopup("home-quests")); }
    /// The first one that came.
    static void PressQuest()
    {
        // The wish list must be the current popup and hold at least one quest.
        const auto& item = FindPopup<QuestPopup>()->GetQuestItems().front();
        item->GetObject().GetInChildren<CompleteQuestButton>()->OnButtonPressed();
    }
    /// Does quest after quest, and tells how many gifts there were.
    int FinishChapter()
    {
        int gifts = 0;
        // Each round deals with whatever is showing: a gift is taken, else the first quest is
        // pressed, else the list is opened for the next round. The limit of 60 rounds ends the
        // loop if the chapter gets stuck.
        for (int i = 0; i < 60 && FindQuests()->HasActiveOrPendingQuests(); ++i) {
            if (const auto gift = FindPopup<QuestRewardsPopup>()) {
                gift->OnContinueButtonPressed();
                ++gifts;
            } else if (FindPopup<QuestPopup>())
                PressQuest();
            else
                OpenWishes();
            // The first wait lets the pressed quest begin its activity, the second lets what
            // follows the skipped activity play out.
            Run(Seconds(3));
            SkipActivity();
            Run(Seconds(6));
        }
        return gifts;
    }
    void FinishAtOnce()
    {
        // The state is set directly, without the button or an activity. Gifts are left to be taken
        // by the test.
        for (const auto& quest :
            FindQuests()->SelectQuests({ Quest::QuestState::Available, Quest::QuestState::Active }))
            quest->SetState(Quest::QuestState::Completed);
    }
    static Core::Resolved<QuestManager> FindQuests() { return Find<QuestManager>("scenes/home"); }
};

TEST_F(QuestRoadTest, ThePriceIsPaidWhenTheQuestIsDone)
{
    ASSERT_EQ(FindPopup<QuestPopup>()->GetQuestItems().size(), 3u);
    const int coins = GetItem("Coins").GetCount();
    PressQuest();
    // The second press must not charge again: the shown count falls by 60 once, not twice.
    PressQuest();
    Run(Seconds(1.5f));
    EXPECT_EQ(GetItem("Coins").GetShownCount(), coins - 60) << "they have flown to the button";
    EXPECT_EQ(GetItem("Coins").GetCount(), coins);
    // The real count is still whole, but 60 of it are reserved. With the 150 coins of a new game
    // 90 are free, so spending 91 has to be refused.
    EXPECT_FALSE(GetItem("Coins").TrySpend(coins - 59)) << "they are promised";
    const auto home = Engine::AssetStore::Current().Load<Core::GameControl>("controls/Home");
    const auto controls = Find<Core::GameControlsSystem>("scenes/home");
    EXPECT_EQ(controls->GetControlState(home), Core::GameControl::State::Locked) << "nothing else can be done now";

    // The end of the activity turns the reservation into a payment. Now both counts agree, and two
    // of the three wishes are left.
    SkipActivity();
    Run(Seconds(6));
    EXPECT_EQ(GetItem("Coins").GetCount(), coins - 60);
    EXPECT_EQ(GetItem("Coins").GetShownCount(), coins - 60);
    EXPECT_EQ(FindPopup<QuestPopup>()->GetQuestItems().size(), 2u);
    CloseWishes();
    EXPECT_EQ(controls->GetControlState(home), Core::GameControl::State::Unlocked);
}

TEST_F(QuestRoadTest, WhoLeavesWhileThePetThanksHimHasDoneTheQuest)
{
    const int coins = GetItem("Coins").GetCount();
    PressQuest();
    Run(Seconds(3));
    // The game is left during the thanks, before the activity has ended by itself. After the new
    // start the price must be paid once and the wish gone from the list.
    SkipTo("Done");
    Run(Seconds(1));
    StartAgain();
    Run(Seconds(5));
    EXPECT_EQ(GetItem("Coins").GetCount(), coins - 60);
    EXPECT_EQ(GetItem("Coins").GetShownCount(), coins - 60);
    EXPECT_EQ(FindPopup<QuestPopup>()->GetQuestItems().size(), 2u);
}

TEST_F(QuestRoadTest, WhoHasTooFewCoinsIsSentToTheLevels)
{
    // A new game has 150 coins, so 59 remain, one less than the price of 60.
    GetItem("Coins").TrySpend(91);
    PressQuest();
    Run(Seconds(2));
    EXPECT_TRUE(IsOpen("home-no-coins"));
    EXPECT_TRUE(FindPopup<QuestPopup>()) << "the list stays behind the offer";
    EXPECT_EQ(GetItem("Coins").GetCount(), 59);
}

TEST_F(QuestRoadTest, ThePuppysChapterCanBePlayedToItsEnd)
{
    CloseWishes();
    // Together with the first 150 this makes 2780 coins. If they ran out, the pressed quests could
    // not be paid and the chapter would not reach its end.
    GetItem("Coins").TryReceive(2630);
    Find<ProgressionManager>("scenes/home")
        ->ChangeChapter(Engine::AssetStore::Current().Load<ProgressionChapterId>("progression/yellow-boot/id"));
    Run(Seconds(8));
    EXPECT_EQ(FinishChapter(), 12);
    EXPECT_EQ(GetEpisode(), "progression/yellow-boot/garden-days/episode");
}

TEST_F(QuestRoadTest, TheWholeChapterCanBePlayed)
{
    // 150 and 1850 make 2000 coins. After prices of 1530 and gifts of 200, 670 have to remain.
    GetItem("Coins").TryReceive(1850);
    const int hammers = GetItem("Hammer").GetCount();
    EXPECT_EQ(FinishChapter(), 7);
    EXPECT_EQ(GetItem("Coins").GetCount(), 2000 - 1530 + 200) << "twelve prices, four gifts with coins";
    EXPECT_EQ(GetItem("Hammer").GetCount(), hammers + 3);

    // With the chapter done, coming home must not open the wishes or a gift again.
    GoHome();
    Run(Seconds(3));
    EXPECT_FALSE(Find<Core::PopupSystem>("scenes/home")->HasShowingPopup()) << "the story rests";
}

TEST_F(QuestRoadTest, AGiftThatWasNotTakenComesAgain)
{
    CloseWishes();
    FinishAtOnce();
    // The gift is left untaken the first time, and coming home once more has to offer it again.
    for (int i = 0; i < 2; ++i) {
        GoHome();
        Run(Seconds(8));
        ASSERT_TRUE(FindPopup<QuestRewardsPopup>());
    }
    const int coins = GetItem("Coins").GetCount();
    FindPopup<QuestRewardsPopup>()->OnContinueButtonPressed();
    Run(Seconds(6));
    EXPECT_EQ(GetItem("Coins").GetCount(), coins + 50);
    // Taking the gift is also what moves the story on to the next episode.
    EXPECT_EQ(GetEpisode(), "progression/new-friend/check-up/episode");

    // Here two gifts are due at once.
    CloseWishes();
    const int gems = GetItem("Gems").GetCount();
    FinishAtOnce();
    GoHome();
    Run(Seconds(8));
    // A single press takes both gifts. The coins were counted before the first gift, so they are
    // up by 50 and 50, and the gems by 5.
    FindPopup<QuestRewardsPopup>()->OnContinueButtonPressed();
    Run(Seconds(6));
    EXPECT_EQ(GetItem("Coins").GetCount(), coins + 100);
    EXPECT_EQ(GetItem("Gems").GetCount(), gems + 5);
    EXPECT_EQ(GetEpisode(), "progression/new-friend/friends/episode");
}

TEST_F(QuestRoadTest, TheHomeStaysDimWhileAGiftFlies)
{
    CloseWishes();
    FinishAtOnce();
    GoHome();
    // Coming home shows the wish list first; the gift takes its place later.
    ASSERT_TRUE(FindPopup<QuestPopup>());
    const auto tint = Find<Core::PopupSystem>("scenes/home")->GetObject().FindChild("Tint")->Get<Engine::CanvasGroup>();
    // The tint is checked frame by frame, as a short flicker between the two popups would be
    // missed by a longer step. If no gift comes, the loop ends after 600 frames and the assertion
    // below it fails.
    for (int i = 0; i < 600 && !FindPopup<QuestRewardsPopup>(); ++i) {
        RunFrame();
        ASSERT_EQ(tint->GetAlpha(), 1);
    }
    ASSERT_TRUE(FindPopup<QuestRewardsPopup>());
    FindPopup<QuestRewardsPopup>()->OnContinueButtonPressed();
    Run(Seconds(6));
    CloseWishes();
    EXPECT_EQ(tint->GetAlpha(), 0);
}

TEST_F(QuestRoadTest, TheBarAlsoKnowsOfWishesThatTheStoryHasFinished)
{
    CloseWishes();
    // This wish goes straight to Finished, without the button being pressed. One of three makes
    // 33.3 percent, which lies within the tolerance of 1 around 33.
    FindQuests()->SelectQuests({ Quest::QuestState::Active }).front()->SetState(Quest::QuestState::Finished);
    OpenWishes();
    Run(Seconds(1));
    const auto progress =
        Engine::AssetStore::Current().Load<Core::DataVariableAssetFloat>("progression/variables/quest-progress");
    EXPECT_NEAR(Find<Core::DataVariablesManager>("scenes/home")->GetVariableShared<float>(progress)->GetValue(), 33, 1);
}

TEST_F(QuestRoadTest, EscapeDoesNotPutOffAGift)
{
    CloseWishes();
    FinishAtOnce();
    Engine::Subscription shown;
    // Every popup that begins to show gets a handler that presses Escape as soon as it is shown.
    // The gift has to be there still when the five seconds are over.
    const auto showing = Find<Core::PopupSystem>("scenes/global")->PopupShowing.Add([&](Core::Popup& popup) {
        shown =
            popup.Shown.Add([this](Core::Popup&) { World->GetSystem<Engine::Keyboard>().Press(Engine::Key::Escape); });
    });
    GoHome();
    Run(Seconds(5));
    EXPECT_TRUE(FindPopup<QuestRewardsPopup>());
}

TEST_F(QuestRoadTest, GemsCanBeHadForAVideo)
{
    // The offer is searched for anew at each call, because the list is closed and opened in
    // between. The wish list must be showing, or there is no popup to search in.
    const auto findOffer = [] { return FindPopup<QuestPopup>()->GetObject().GetInChildren<QuestRewardVideoItem>(); };
    // Tells the desktop adverts to report a rewarded video as ready; without one there would be
    // nothing to offer.
    dynamic_cast<DesktopAdverts&>(*Find<IAdverts>("scenes/home")).Follow({ .IsRewardedReady = true });
    CloseWishes();
    OpenWishes();
    Run(Seconds(1));
    EXPECT_FALSE(findOffer()) << "the first wish comes first";
    PressQuest();
    Run(Seconds(3));
    SkipActivity();
    Run(Seconds(6));
    CloseWishes();
    OpenWishes();
    Run(Seconds(1));
    ASSERT_TRUE(findOffer());

    // A pack made for the test replaces the offer's own, so the expected rewards do not depend on
    // the game's content.
    auto& content = Engine::AssetStore::Current();
    content.LoadText("items/packs/video", R"({ "type": "ProductPack", "_rewards": [
        "items/rewards/5-gems", "items/rewards/full-lives" ] })");
    SetField(*findOffer(), "_productPack", content.Load<Core::ProductPack>("items/packs/video"));
    // Three lives are spent so that the reward of full lives has something to fill up.
    GetItem("Lives").TrySpend(3);
    const int gems = GetItem("Gems").GetCount();
    findOffer()->ShowRewardVideo();
    Run(Seconds(3));
    const auto gift = FindPopup<QuestAdvertisementRewardsPopup>();
    ASSERT_TRUE(gift);
    EXPECT_EQ(gift->GetObject().GetAllInChildren<QuestRewardPresenter>().size(), 2u);
    // The gems are booked before the popup is confirmed, while the shown count waits for the
    // button. Closing the game at this point must not lose them.
    EXPECT_EQ(GetItem("Gems").GetCount(), gems + 5) << "the game may be closed now";
    EXPECT_EQ(GetItem("Gems").GetShownCount(), gems);
    gift->OnContinueButtonPressed();
    Run(Seconds(4));
    EXPECT_EQ(GetItem("Gems").GetShownCount(), gems + 5);
    EXPECT_FALSE(Find<Core::PopupSystem>("scenes/home")->HasShowingPopup());
    OpenWishes();
    Run(Seconds(1));
    EXPECT_FALSE(findOffer()) << "the next one takes a while";
}

TEST_F(QuestRoadTest, AGiftBringsMoreForAVideo)
{
    dynamic_cast<DesktopAdverts&>(*Find<IAdverts>("scenes/home")).Follow({ .IsRewardedReady = true });
    CloseWishes();
    FinishAtOnce();
    GoHome();
    Run(Seconds(8));
    const auto gift = FindPopup<QuestRewardsPopup>();
    ASSERT_TRUE(gift);
    auto& content = Engine::AssetStore::Current();
    content.LoadText("items/packs/video", R"({ "type": "ProductPack", "_rewards": [
        "items/rewards/5-gems", "items/rewards/full-lives" ] })");
    SetField(*gift->GetObject().GetInChildren<RewardsContainingRewardedVideoButton>(), "_rewardVideoProductPack",
        content.Load<Core::ProductPack>("items/packs/video"));
    auto& lives = GetItem("Lives");
    lives.TrySpend(3);
    // Brings the shown count down to the spent one. Otherwise it could still show the old number,
    // and the 5 at the end would prove nothing.
    lives.ShowCount();
    const int gems = GetItem("Gems").GetCount();
    gift->ShowRewardVideo();
    // The button is pressed soon after the video was asked for. Both the real and the shown counts
    // must still end up with the video's rewards.
    Run(Seconds(1.1f));
    gift->OnContinueButtonPressed();
    Run(Seconds(6));
    EXPECT_EQ(GetItem("Gems").GetCount(), gems + 5);
    EXPECT_EQ(GetItem("Gems").GetShownCount(), gems + 5);
    EXPECT_EQ(lives.GetShownCount(), 5);
}

}
