/*
 * Tests a need that fills with time, from the date that stands for it to the bubble that calls the
 * player and the coins that care pays. SetRatio moves that date, FindBubble looks for the call,
 * and CareFor goes from the story's event to the reward without any playing. GetNeed fetches the
 * controller at each call, so that a test can go on using it after GoHome. The bubble follows the
 * need in later frames, hence the waits before looking for it.
 */
#include "game/needs/PetModifierTimedNeedInstance.h"

#include "core/state/variables/DataVariablesManager.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Button.h"
#include "game/needs/PetModifierTimedNeedState.h"
#include "game/needs/TimedNeedPresenter.h"
#include "game/needs/TimedNeedUnavailable.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ExecutionFSMController.h"
#include "support/GameTest.h"

namespace Morvane::Game {

/// The kitten at home needs somebody to play with. A full need pays ten coins, and takes 20 minutes to grow.
class TimedNeedTest : public GameTest {
protected:
    // Members are initialised before this body runs, so _need is loaded by now. It is added last,
    // which lets a test begin with a need that has hardly grown.
    TimedNeedTest()
    {
        Run(Seconds(3));
        CloseWishes();
        GetPet().AddModifier(_need);
    }

    static PetController& GetPet() { return *Find<PetManager>("scenes/home")->GetCurrentPet(); }
    PetModifierTimedNeedInstance& GetNeed() const
    {
        return *GetPet().GetModifierController<PetModifierTimedNeedInstance>(_need);
    }
    void SetRatio(float ratio)
    {
        // The ratio is set through the date when the need will be full. With 20 minutes in all,
        // 0.75 puts that date 5 minutes ahead and 1 puts it at this moment.
        Find<PetManager>("scenes/home")
            ->GetPetModifierState<PetModifierTimedNeedState>(_need)
            ->SetFullRatioDate(Engine::Clock::GetUtcNow() + _need->GetRatioMaxDuration() * double(1 - ratio));
        RunFrame();
    }
    Engine::Ref<TimedNeedPresenter> FindBubble()
    {
        const auto bubble = GetObject("Main/Needs/Bubbles").GetInChildren<TimedNeedPresenter>();
        // A bubble that exists but is switched off counts as none, so callers need only ask
        // whether they got one.
        return bubble && bubble->GetObject().IsActive() ? bubble : nullptr;
    }
    static int GetCoins() { return GetItem("Coins").GetCount(); }
    void CareFor(float ratio, float secondsLater = 3)
    {
        SetRatio(ratio);
        const auto story = Find<ExecutionFSMController>("scenes/home");
        // The variable gets the need before the event is sent, so that what StartNeed begins can
        // already read it.
        Find<Core::DataVariablesManager>("scenes/home")
            ->GetVariableShared<DataVariablePetModifierTimedNeed::Value>(_need->GetCurrentTimedNeed())
            ->SetValue(_need);
        story->GetExecution()->SendEvent("StartNeed");
        Run(Seconds(2));
        // The last state machine below the story is taken for that of the activity, and its jump
        // to Reward leaves out the playing.
        story->GetObject().GetAllInChildren<Engine::Fsm>().back()->SetState("Reward");
        Run(Seconds(secondsLater));
    }

    Engine::AssetRef<PetModifierTimedNeedBase> _need =
        Engine::AssetStore::Current().Load<PetModifierTimedNeedBase>("needs/play");
};

TEST_F(TimedNeedTest, ANeedGrowsFromTheMomentWhenThePetGetsIt)
{
    EXPECT_LT(GetNeed().GetRatio(), 0.01f);
    EXPECT_FALSE(GetNeed().IsActivityAvailable());
    SetRatio(0.75f);
    EXPECT_NEAR(GetNeed().GetRatio(), 0.75f, 0.01f);
    EXPECT_TRUE(GetNeed().IsActivityAvailable());
    GoHome();
    EXPECT_NEAR(GetNeed().GetRatio(), 0.75f, 0.01f) << "it is remembered";
    // Taken literally, zero ticks would lie far in the past and make the need full. It has to
    // count as no date at all, so that the need starts from nothing.
    Find<PetManager>("scenes/home")
        ->GetPetModifierState<PetModifierTimedNeedState>(_need)
        ->SetFullRatioDate(Engine::DateTime(0, Engine::DateTimeKind::Utc));
    GoHome();
    EXPECT_LT(GetNeed().GetRatio(), 0.01f) << "nobody knows since when";
}

TEST_F(TimedNeedTest, ANeedThatAWishHasMetBeginsAnew)
{
    SetRatio(1);
    GetPet().RemoveModifier(_need);
    GetPet().AddModifier(_need);
    EXPECT_LT(GetNeed().GetRatio(), 0.01f);
}

TEST_F(TimedNeedTest, TheBallTellsWhenThePetWantsToPlayAgain)
{
    const auto tap = [this] {
        World->Find<TimedNeedUnavailableContainer>()->Present();
        Run(Seconds(1));
        return GetObject("Main/Needs/Next").GetInChildren<TimedNeedUnavailablePresenter>();
    };
    SetRatio(0);
    const auto timer = tap();
    ASSERT_TRUE(timer);
    const auto text = timer->GetObject().FindChild("Text")->Get<Engine::TextLabel>()->GetText();
    // A fifth of the need is 4 minutes. After the second that tap waits, the label stands just
    // below 04:00, and the prefix leaves room for ten seconds.
    EXPECT_TRUE(text.starts_with("03:5")) << "a fifth of 20 minutes: " << text;
    // The next tap would find this timer too if it were still there, so it gets time to go.
    Run(Seconds(4));
    SetRatio(0.5f);
    EXPECT_FALSE(tap());
    Run(Seconds(1));
    EXPECT_EQ(Find<ExecutionFSMController>("scenes/home")->GetExecution()->GetState()->Name, "Need");
}

TEST_F(TimedNeedTest, AClockThatWasAheadDoesNotStopIt)
{
    // This puts the date 101 times 20 minutes ahead. The need must be full after 20 minutes all
    // the same, so a date too far off may count for one whole duration at most.
    SetRatio(-100);
    Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromMinutes(20));
    EXPECT_NEAR(GetNeed().GetRatio(), 1, 0.01f);

    Run(Seconds(1));
    ASSERT_TRUE(FindBubble());
    Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() - Engine::TimeSpan::FromMinutes(60));
    Run(Seconds(1));
    EXPECT_FALSE(FindBubble()) << "nobody could answer it";
}

TEST_F(TimedNeedTest, AFullNeedCallsAndPaysForCare)
{
    const int coins = GetCoins();
    // At 0.99 twelve seconds are still missing, so the second of waiting cannot fill the need.
    SetRatio(0.99f);
    Run(Seconds(1));
    EXPECT_FALSE(FindBubble());
    SetRatio(1);
    Run(Seconds(1));
    ASSERT_TRUE(FindBubble());

    FindBubble()->GetObject().Get<Engine::Button>()->Clicked.Raise();
    Run(Seconds(3));
    EXPECT_FALSE(FindBubble());
    const auto activity = Find<ExecutionFSMController>("scenes/home")->GetObject().GetAllInChildren<Engine::Fsm>();
    activity.back()->SetState("Reward");
    Run(Seconds(2));
    EXPECT_EQ(GetCoins(), coins + 10);
    EXPECT_LT(GetNeed().GetRatio(), 0.01f);
    Run(Seconds(10));
    EXPECT_FALSE(FindBubble());
}

TEST_F(TimedNeedTest, NothingElseIsBegunOnceThePetIsCaredFor)
{
    SetRatio(1);
    Run(Seconds(1));
    ASSERT_TRUE(FindBubble());
    TapQuickly("scenes/home", "Needs/Bubbles/Bubble");
    // No Run stands between the taps: with a wait, the buttons would be done fading and the test
    // would show nothing.
    for (const char* button :
        { "Screen/Ways/Buttons/Quests", "Screen/Ways/Buttons/Play", "Screen/Counters/Coins/Plus" })
        TapQuickly("scenes/home", button);
    EXPECT_FALSE(Find<Core::PopupSystem>("scenes/home")->HasShowingPopup()) << "the buttons are still fading";
}

TEST_F(TimedNeedTest, ABubbleThatIsUnloadedWhileItIsSeenComesBack)
{
    SetRatio(1);
    Run(Seconds(1));
    ASSERT_TRUE(FindBubble());
    FindBubble()->GetObject().Destroy();
    RunFrame();
    EXPECT_FALSE(FindBubble());
    Run(Seconds(8));
    EXPECT_TRUE(FindBubble());
}

TEST_F(TimedNeedTest, WhoCaresEarlyIsPaidAPart)
{
    // Of ten coins, 0.55 would be 5.5 and pays 5, while 0.05 would be half a coin and pays
    // nothing: parts of a coin are dropped.
    const struct {
        float Ratio;
        int Coins;
    } cases[] { { 0.55f, 5 }, { 0.05f, 0 } };
    for (const auto& [ratio, paid] : cases) {
        const int coins = GetCoins();
        CareFor(ratio);
        EXPECT_EQ(GetCoins(), coins + paid) << ratio;
    }
}

TEST_F(TimedNeedTest, TheCounterKnowsOfCoinsThatStillFlewWhenThePlayerLeft)
{
    auto& coins = GetItem("Coins");
    // A tenth of a second after the reward the coins are counted but not all shown yet. The usual
    // three seconds would hide the difference.
    CareFor(1, 0.1f);
    EXPECT_LT(coins.GetShownCount(), coins.GetCount());
    GoHome();
    EXPECT_EQ(coins.GetShownCount(), coins.GetCount());
}

}
