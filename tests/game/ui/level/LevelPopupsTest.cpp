/*
 * Opens the popups of a level one by one and answers them by method calls or by taps, often twice
 * or in a contradictory way. The callbacks given to the popups collect their answers in one string
 * and the amounts shown in one sum, so a doubled or early answer becomes visible. Other tests go
 * through the level's own systems, set goals and limits as reached, and look at which popup
 * follows. Coins, lives, adverts and the clock are set by the tests, and time passes only when
 * they run it.
 */
#include "engine/models/ModelRenderer.h"
#include "engine/platform/WindowClosing.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "game/services/adverts/DesktopAdverts.h"
#include "game/ui/level/MissionCompletePopup.h"
#include "game/ui/level/MissionDebriefingPopup.h"
#include "game/ui/level/OutOfMovesPopup.h"
#include "game/ui/level/QuitPopup.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"
#include "match3/levels/completion/failure/LevelFailureOffersCollection.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/rewards/OutOfMovesMatch3RewardProducer.h"
#include "support/AnalyticsEvents.h"
#include "support/Board.h"
#include "support/GameTest.h"
#include "support/WonLevels.h"

#include <SDL.h>

namespace Morvane::Game {

/// The popups of the game's first level, answered by an impatient player.
class LevelPopupsTest : public GameTest {
protected:
    LevelPopupsTest()
        : GameTest(Story::New)
    {
        // The level is started as the game would start it, and the five seconds let its scene come
        // up before a test looks into it.
        Find<Match3::BaseLoadingSequenceM3>("scenes/home")->LoadCurrentMatch3Level();
        Run(Seconds(5));
    }

    template <class T>
    T& OpenAs(const char* name, std::shared_ptr<Core::Popup::Args> args)
    {
        auto& popup = Open(name, std::move(args));
        Run(Seconds(1));
        // The cast is to a reference, so a popup of another type throws here instead of handing a
        // null pointer to the test.
        return dynamic_cast<T&>(popup);
    }

    OutOfMovesPopup& OpenOffer()
    {
        const auto args = std::make_shared<OutOfMovesPopup::Args>();
        args->ProductPackInstance =
            Find<Core::ProductPackInstanceContainer>("scenes/match3")
                ->GetInstance(Engine::AssetStore::Current().Load<Core::ProductPack>("items/packs/5-moves"));
        // Each answer ends in a space, so two of them would read "bought bought " and fail the
        // comparison.
        args->PurchaseResultCallback = [this](bool isPurchased) { Answers += isPurchased ? "bought " : "gave up "; };
        return OpenAs<OutOfMovesPopup>("level-out-of-moves", args);
    }
    void RunOutOfMoves(const char* offered)
    {
        const auto offers = std::make_shared<Match3::LevelFailureOffersCollection>();
        // The handler's own offers are replaced by a single pack, which makes it certain what the
        // popup will offer. This has to happen before the handler is told to show it.
        SetField(*offers, "_offers", std::vector { Engine::AssetStore::Current().Load<Core::ProductPack>(offered) });
        const auto handler = Find<Match3::LevelFailureHandler>("scenes/match3");
        SetField(*handler, "_outOfMovesOffers", Engine::AssetRef<Match3::LevelFailureOffersCollection>(offers));
        handler->ShowOutOfMovesPopup();
        Run(Seconds(2));
    }
    static int GetCoins() { return GetItem("Coins").GetCount(); }

    MissionCompletePopup& OpenCompletion()
    {
        const auto args = std::make_shared<MissionCompletePopup::Args>();
        const auto load = [](const char* item) { return Engine::AssetStore::Current().Load<Core::CountedItem>(item); };
        // Both rewards add to the same sum, so 20 coins and 2 gems make 22 when everything has
        // arrived.
        args->Completion.Main = { load("items/Coins"), 20, [this](int amount) { Shown += amount; } };
        args->Completion.Bonus = { load("items/Gems"), 2, [this](int amount) {
                                      EXPECT_EQ(amount, 2) << "fewer than pictures that fly: all with the last";
                                      Shown += amount;
                                  } };
        args->Completion.SequenceEnded = [this] { Answers += "ended "; };
        args->Completion.SequenceSkipped = [this] { Answers += "skipped "; };
        return OpenAs<MissionCompletePopup>("level-complete", args);
    }

    void FollowAdverts(const DesktopAdverts::Script& script)
    {
        // The cast works as long as the scene's adverts are the desktop ones; with others it would
        // throw.
        dynamic_cast<DesktopAdverts&>(*Find<IAdverts>("scenes/match3")).Follow(script);
    }
    /// Adverts at the end of a level come to players who are that far.
    static void Win(const std::string& level)
    {
        Match3::SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/match3"), { level });
    }

    std::string Answers;
    int Shown = 0;
};

TEST_F(LevelPopupsTest, MoreMovesAreBoughtOnce)
{
    const int coins = GetCoins();
    auto& popup = OpenOffer();
    // Three answers come within one frame. The first one counts, and its callback waits until the
    // popup has gone, so the price of 90 is taken once.
    popup.Buy();
    popup.Buy();
    popup.GiveUp();
    EXPECT_EQ(Answers, "") << "the popup is still there";
    Run(Seconds(1));
    EXPECT_EQ(Answers, "bought ");
    EXPECT_EQ(GetCoins(), coins - 90);
}

TEST_F(LevelPopupsTest, WhoHasTooFewCoinsIsSentToTheShop)
{
    auto& coins = GetItem("Coins");
    coins.TrySpend(coins.GetCount());
    auto& popup = OpenOffer();
    // The purchase fails for want of coins and opens the shop. The offer stays unanswered beneath
    // it, so the same popup can be bought from once the coins are there.
    popup.Buy();
    Run(Seconds(2));
    EXPECT_TRUE(IsOpen("bank"));
    coins.TryReceive(100);
    Find<Core::PopupSystem>("scenes/match3")->Hide(LoadPopup("bank"));
    Run(Seconds(1));
    EXPECT_EQ(Answers, "");
    popup.Buy();
    Run(Seconds(1));
    EXPECT_EQ(Answers, "bought ");
}

TEST_F(LevelPopupsTest, ABoosterInTheOfferComesOntoTheBoard)
{
    RunOutOfMoves("items/packs/5-moves-bomb");
    const auto popup = Find<Core::PopupSystem>("scenes/match3")->GetCurrentPopup();
    dynamic_cast<OutOfMovesPopup&>(*popup).Buy();
    const auto producer = Find<Match3::OutOfMovesMatch3RewardProducer>("scenes/match3");
    Run(Seconds(0.6f));
    EXPECT_TRUE(producer->IsActive()) << "the first level's tutorial comes before";
    auto& bombs = GetItem("Bomb");
    // Equal counts mean that no bomb is still on its way to the counter.
    EXPECT_EQ(bombs.GetShownCount(), bombs.GetCount()) << "it is used up at once";
}

TEST_F(LevelPopupsTest, APackWithNothingInItIsNoOffer)
{
    Engine::AssetStore::Current().LoadText("nothing", R"({ "type": "ProductPack" })");
    // The handler is asked for the offer as usual, but a pack without rewards has to keep the
    // popup closed.
    RunOutOfMoves("nothing");
    EXPECT_FALSE(IsOpen("level-out-of-moves"));
}

TEST_F(LevelPopupsTest, APlayerWhoGivesUpPaysNothing)
{
    const int coins = GetCoins();
    // Statistics have to be allowed before the popup opens, or there would be no event to read at
    // the end.
    AllowStatistics();
    auto& popup = OpenOffer();
    popup.GiveUp();
    popup.Buy();
    Run(Seconds(1));
    EXPECT_EQ(Answers, "gave up ");
    EXPECT_EQ(GetCoins(), coins);

    // Hide makes no choice, so the callback isn't called a second time. Two openings still lead to
    // a single event.
    OpenOffer().Hide();
    Run(Seconds(1));
    EXPECT_EQ(Answers, "gave up ") << "closed without a choice, the offer still stands";
    const auto told = GetEvents("ce_out_of_moves");
    ASSERT_EQ(told.size(), 1u);
    EXPECT_NE(told[0].find("\"decision\":\"close\""), std::string::npos) << told[0];
}

TEST_F(LevelPopupsTest, OnlyTheFirstAnswerToLeavingCounts)
{
    const auto args = std::make_shared<QuitPopup::Args>();
    args->QuitAcceptCallback = [this](bool isAccepted) { Answers += isAccepted ? "leave " : "stay "; };
    auto& popup = OpenAs<QuitPopup>("level-quit", args);
    // The answers contradict each other within one frame: "stay" was first, so the later "leave"
    // is dropped.
    popup.RaiseQuitAcceptCallback(false);
    popup.RaiseQuitAcceptCallback(true);
    Run(Seconds(1));
    EXPECT_EQ(Answers, "stay ");
}

TEST_F(LevelPopupsTest, WhoClosesTheWindowIsAskedOnceWhetherHeWantsToLose)
{
    // IsAllowed is more than a question here. During a level the first call refuses and brings up
    // the quit popup, and the next call, with that popup open, agrees. The number and order of
    // calls therefore matter in this test.
    const auto& window = World->GetSystem<Engine::WindowClosing>();
    EXPECT_TRUE(window.IsAllowed()) << "nothing is lost before the first move";
    // From here on the level counts as started, so closing the window would cost the player
    // something.
    Find<Match3::LevelFailureSystem>("scenes/match3")->LevelStartedImmediately();
    const auto rule = Find<Match3::ILevelCompletionRule>("scenes/match3");
    for (const auto state : { Match3::LevelCompletionState::Succeeding, Match3::LevelCompletionState::NotCompleted })
        rule->LevelCompletionStateChanged.Raise(state); // a goal has got away again
    // The second round shows that staying resets everything: the next attempt to close is refused
    // and asked about afresh.
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(window.IsAllowed());
        Run(Seconds(1));
        const auto popup = Find<Core::PopupSystem>("scenes/match3")->GetCurrentPopup();
        ASSERT_TRUE(popup);
        EXPECT_TRUE(window.IsAllowed()) << "the second time";
        dynamic_cast<QuitPopup&>(*popup).RaiseQuitAcceptCallback(false);
        RunFrame();
        EXPECT_FALSE(window.IsAllowed()) << "while the question goes";
        Run(Seconds(1));
    }
}

TEST_F(LevelPopupsTest, WhoLeavesRightAfterTheLastMoveIsOfferedNoMore)
{
    // Raising the event stands for a move made by the player, and the limits set as reached make
    // it the last one.
    Find<Match3::MovesSystem>("scenes/match3")->MoveSucceed.Raise();
    for (const auto& limitation : Find<Match3::LimitationsSystem>("scenes/match3")->GetLimitations())
        limitation->SetReached();
    // A single frame passes, so the player reaches the options before the offer of more moves has
    // come up.
    RunFrame();
    TapQuickly("scenes/match3", "Screen/Options");
    Run(Seconds(0.3f));
    Tap("scenes/match3", "Screen/Home");
    ASSERT_TRUE(IsOpen("level-quit"));
    EXPECT_FALSE(IsOpen("level-out-of-moves")) << "he is being asked already";
    // Leaving has to lead straight to the debriefing, without the offer that was held back in
    // between.
    Tap("popups/level-quit", "Panel/Content/Leave");
    Run(Seconds(1));
    EXPECT_TRUE(IsOpen("level-debriefing"));
    EXPECT_FALSE(IsOpen("level-out-of-moves"));
}

TEST_F(LevelPopupsTest, WhoWinsWhileHeIsAskedWhetherToLeaveHasWon)
{
    Find<Match3::MovesSystem>("scenes/match3")->MoveSucceed.Raise();
    TapQuickly("scenes/match3", "Screen/Options");
    Run(Seconds(0.3f));
    TapQuickly("scenes/match3", "Screen/Home");
    // The goals are reached after the tap on Home but before the answer to its question. The win
    // is settled by then, so Leave must not end in the debriefing of a lost level.
    for (const auto& goal : Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals())
        goal->SetReached();
    Run(Seconds(1));
    Tap("popups/level-quit", "Panel/Content/Leave");
    EXPECT_FALSE(IsOpen("level-debriefing"));
}

TEST_F(LevelPopupsTest, WhoClosesTheWindowWhileTheLastPieceFliesHasWon)
{
    const auto& window = World->GetSystem<Engine::WindowClosing>();
    const auto hearts = GetItem("Lives").GetCount();
    Find<Match3::MovesSystem>("scenes/match3")->MoveSucceed.Raise();
    // The holds keep the counter changes open, as pieces in flight do. The goals count as reached
    // once they are let go, so the vector has to live until the test clears it.
    std::vector<Core::Hold> flights;
    for (const auto& goal : Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals())
        flights.push_back(dynamic_cast<Match3::CountedRequirementInstance&>(*goal).StartCounterChange(100));
    RunFrame();
    EXPECT_FALSE(window.IsAllowed()) << "the win would be lost, and a life with it";
    EXPECT_TRUE(window.IsAllowed()) << "the second time";
    flights.clear();
    Run(Seconds(0.1f));
    // The close that was refused isn't forgotten: when the pieces have landed, the quit event
    // follows by itself.
    EXPECT_TRUE(SDL_HasEvent(SDL_QUIT));
    // The event is taken out of the queue, so that it can't end the game started on the next line.
    SDL_FlushEvent(SDL_QUIT);
    StartAgain(Story::New);
    // The count is read after a fresh start, which shows that no life was taken for an unfinished
    // level.
    EXPECT_EQ(GetItem("Lives").GetCount(), hearts);
}

TEST_F(LevelPopupsTest, AllRewardsReachTheirCounterBeforeTheLevelEnds)
{
    auto& popup = OpenCompletion();
    const auto findPicture = [&](const char* icon) {
        return popup.GetObject().FindChild(icon)->Get<Engine::Image>()->GetPicture();
    };
    // The gem that flies must have taken over the picture of the bonus reward on the panel.
    EXPECT_EQ(findPicture("Stage/Panel/Rewards/Bonus/Icon"), findPicture("Gems/Icon"));
    EXPECT_TRUE(popup.GetObject().FindChild("Gems")->IsActive());
    popup.GoHome();
    // After 0.3 seconds nothing has landed, and neither the sum nor the end may be reported. After
    // two more seconds both are there, with the end told once.
    Run(Seconds(0.3f));
    EXPECT_EQ(Answers, "");
    EXPECT_EQ(Shown, 0) << "still flying";
    Run(Seconds(2));
    EXPECT_EQ(Shown, 22);
    EXPECT_EQ(Answers, "ended ");
}

TEST_F(LevelPopupsTest, ThePetCheersWhereItCanBeSeen)
{
    // Both popups are opened, from left to right, before the body runs for the first time. The
    // cast gives the two entries a common type, without which the list couldn't be deduced.
    for (const Core::Popup* popup : { &Open("level-won"), static_cast<Core::Popup*>(&OpenCompletion()) }) {
        const auto pet = popup->GetObject().GetInChildren<Engine::ModelRenderer>();
        ASSERT_TRUE(pet);
        // The popup's own scale is taken into account: at a scale of 0.5 the pet needs more than
        // 50, at 1 more than 100.
        EXPECT_GT(pet->GetTransform().GetScale().Y, 100 * popup->GetTransform().GetScale().Y);
    }
}

TEST_F(LevelPopupsTest, TheSecondTapLeavesAtOnceAndOnlyOnce)
{
    auto& popup = OpenCompletion();
    popup.GoHome();
    // The second call comes while the rewards still fly and cuts them short, so "skipped" is told
    // instead of "ended". The sequence is over then, and the request for the next level is
    // ignored.
    popup.GoHome();
    EXPECT_EQ(Answers, "skipped ");
    popup.LoadNextLevel();
    Run(Seconds(2));
    EXPECT_EQ(Answers, "skipped ");
}

TEST_F(LevelPopupsTest, WhoTapsBesideTheButtonFirstComesToTheNextLevelAllTheSame)
{
    OpenCompletion();
    TapQuickly("popups/level-complete", "Home");
    TapQuickly("popups/level-complete", "Stage/Panel/Next");
    Run(Seconds(5));
    // Going on to the next level calls neither of the two callbacks, so the empty string together
    // with the closed popup is the success.
    EXPECT_EQ(Answers, "");
    EXPECT_FALSE(IsOpen("level-complete"));
}

TEST_F(LevelPopupsTest, TheNextLevelFollowsAtOnce)
{
    AllowStatistics();
    for (const auto& goal : Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals())
        goal->SetReached();
    // The win takes a varying time until its popup, so the test looks once a second and gives up
    // after 60.
    for (int seconds = 0; seconds < 60 && !IsOpen("level-complete"); ++seconds)
        Run(Seconds(1));
    Run(Seconds(1));
    Tap("popups/level-complete", "Stage/Panel/Next");
    Run(Seconds(8));
    ASSERT_TRUE(World->FindSceneByPath("scenes/match3"));
    // The index counts from zero, so 1 is the second level.
    EXPECT_EQ(Find<Match3::LevelSystem>("scenes/match3")->GetCurrentLevelInfo()->Index, 1);
    EXPECT_FALSE(Find<Core::PopupSystem>("scenes/match3")->HasShowingPopup());
    // The first level was started in the constructor, before statistics were allowed. The one
    // event therefore belongs to the second level, and it names the button that led there.
    const auto starts = GetEvents("ce_level_start");
    ASSERT_EQ(starts.size(), 1u);
    EXPECT_NE(starts[0].find("NextLevelButton"), std::string::npos) << starts[0];
}

TEST_F(LevelPopupsTest, TheFirstMovesCanBeHadForAVideo)
{
    // This video is closed before its end, which brings no moves but leaves the offer open.
    FollowAdverts({ .IsRewardedReady = true, .Ends = DesktopAdverts::Answer::Closed });
    const int coins = GetCoins();
    auto& popup = OpenOffer();
    popup.ShowRewardVideo();
    Run(Seconds(2));
    EXPECT_EQ(Answers, "") << "left before its end";

    FollowAdverts({ .IsRewardedReady = true });
    // The clock is put on by ten minutes before the same popup is asked for a video again, this
    // time watched to its end.
    Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromMinutes(10));
    popup.ShowRewardVideo();
    Run(Seconds(2));
    EXPECT_EQ(Answers, "bought ");
    EXPECT_EQ(GetCoins(), coins);
}

TEST_F(LevelPopupsTest, AVideoCanBringLessThanThePrice)
{
    FollowAdverts({ .IsRewardedReady = true });
    auto& lives = GetItem("Lives");
    // A new player has five lives, so one is left. The video adds one, which makes the two
    // expected below, in the count as well as on the counter.
    lives.TrySpend(4);
    auto& popup = OpenAs<ProductPackOfferPopup>("no-lives", {});
    auto& content = Engine::AssetStore::Current();
    content.LoadText(
        "items/rewards/1-life", R"({ "type": "CountedItemFixedReward", "_item": "items/Lives", "_count": 1 })");
    content.LoadText("items/packs/1-life", R"({ "type": "ProductPack", "_rewards": [ "items/rewards/1-life" ] })");
    // The pack for the video is exchanged for one with a single life, so that it differs from what
    // the popup sells.
    SetField(popup, "_rewardedProductPack", content.Load<Core::ProductPack>("items/packs/1-life"));
    popup.ShowRewardVideo();
    Run(Seconds(2));
    EXPECT_EQ(lives.GetCount(), 2);
    EXPECT_EQ(lives.GetShownCount(), 2);
    EXPECT_FALSE(IsOpen("no-lives"));
}

TEST_F(LevelPopupsTest, AVideoBringsMoreCoinsAndSparesTheAdvertAtTheEnd)
{
    Win("match3/levels/03-bone");
    FollowAdverts({ .IsRewardedReady = true, .IsInterstitialReady = true });
    const int coins = GetCoins();
    const int shownCoins = GetItem("Coins").GetShownCount();
    GetItem("Coins").TryReceive(20); // as the level's own reward, which flies later
    auto& popup = OpenCompletion();
    TapQuickly("popups/level-complete", "Stage/Panel/Video");
    Run(Seconds(1.1f));
    // The 60 coins of the video are in the account while they still fly, so the account is ahead
    // of the counter. When they land, the counter rises by 60; the 20 received above stay unshown,
    // since the callback for them here adds to Shown alone.
    EXPECT_EQ(GetCoins(), coins + 20 + 60);
    EXPECT_EQ(GetItem("Coins").GetShownCount(), shownCoins) << "still flying";
    Run(Seconds(2));
    EXPECT_EQ(GetItem("Coins").GetShownCount(), shownCoins + 60);

    // The player is now far enough for an advert at the end, and one is ready. The sequence still
    // ends within 2.2 seconds, because the video has already been watched.
    Win("match3/levels/08-fish");
    popup.GoHome();
    EXPECT_EQ(popup.GetObject().FindChild("Stage/Panel/Video")->Get<Engine::CanvasGroup>()->GetAlpha(), 0);
    Run(Seconds(2.2f));
    EXPECT_EQ(Answers, "ended ");
}

TEST_F(LevelPopupsTest, AnAdvertComesBetweenTheRewardsAndHome)
{
    Win("match3/levels/08-fish");
    FollowAdverts({ .IsInterstitialReady = true, .Seconds = 3 });
    OpenCompletion().GoHome();
    // The rewards land first, then the advert runs for its 3 seconds. After 3 seconds the sum is
    // complete but the end isn't told yet; after 8 it is.
    Run(Seconds(3));
    EXPECT_EQ(Shown, 22);
    EXPECT_EQ(Answers, "");
    Run(Seconds(5));
    EXPECT_EQ(Answers, "ended ");
}

TEST_F(LevelPopupsTest, AnAdvertComesBeforeALostLevelIsTriedAgain)
{
    FollowAdverts({ .IsInterstitialReady = true, .Seconds = 3 });
    dynamic_cast<MissionDebriefingPopup&>(Open("level-debriefing")).Replay();
    // The debriefing stays open while the advert runs and closes for the new try after it.
    Run(Seconds(3));
    EXPECT_TRUE(IsOpen("level-debriefing"));
    Run(Seconds(5));
    EXPECT_FALSE(IsOpen("level-debriefing"));
}

}
