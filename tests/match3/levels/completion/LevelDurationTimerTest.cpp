/*
 * Checks a level that is won by lasting until its time is up. The fixture builds a small scene
 * with the timer, its settings, its goal and the reminders; another test steps a whole headless
 * game through a timed level. In the scene the countdown stands at its full length until
 * StartTimer is called, while in the game a raised MoveSucceed sets it going. After that the tests
 * move time on and read the rest, the goal and the marks.
 */
#include "match3/levels/completion/timer/LevelDurationTimer.h"

#include "core/app/controls/GameControlsSystem.h"
#include "engine/Clock.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/completion/timer/LevelDurationContainer.h"
#include "match3/levels/completion/timer/LevelDurationGoalInstanceContainer.h"
#include "match3/levels/completion/timer/TimerRemindInvoker.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "support/HeadlessGame.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Match3 {

class LevelDurationTimerTest : public InjectedSceneTest {
protected:
    LevelDurationTimerTest()
    {
        Provide<LevelDurationContainer, LevelDurationTimer, Core::GameControlsSystem>();
        // The interval of 200 is longer than the 40 seconds of the level, so it must never show up
        // among the marks.
        Load(R"({ "name": "Timer", "components": [
            { "type": "GameControlsSystem" },
            { "type": "LevelDurationContainer", "_defaultDuration": 40 }, { "type": "LevelDurationTimer" },
            { "type": "LevelDurationGoalInstanceContainer" },
            { "type": "TimerRemindInvoker", "_remindingIntervals": [ 30, 10, 200 ] } ] })");
        _listening = Get<TimerRemindInvoker>("Timer").RemindInvoked.Add([this](int mark) { Marks.push_back(mark); });
    }

    LevelDurationTimer& Timer() { return Get<LevelDurationTimer>("Timer"); }

    std::vector<int> Marks;

private:
    Engine::Subscription _listening;
};

TEST_F(LevelDurationTimerTest, TheLevelIsWonWhenItsTimeIsUp)
{
    const auto& goal = Get<LevelDurationGoalInstanceContainer>("Timer").GetGoals().front();
    // If the timer followed the scaled clock, the 35 seconds below would count as about 61 and the
    // goal would be reached too early.
    Engine::Clock::SetScale(1.75f); // real seconds count
    Run(Seconds(5));
    EXPECT_EQ(Timer().GetRestSeconds(), 40) << "it waits for the first move";
    Timer().StartTimer();
    Run(Seconds(35));
    EXPECT_FALSE(goal->IsReached());
    EXPECT_EQ(Marks, (std::vector { 30, 10 }));
    // 35 and 6 make 41 seconds, one past the limit.
    Run(Seconds(6));
    EXPECT_TRUE(goal->IsReached());
}

TEST(TimedLevelTest, IsWonWithWhatWasCollected)
{
    HeadlessGame game;
    game.OpenLevel(LevelReference("match3/levels/15b-duck-pond"));
    const auto run = [&](int seconds) {
        // Sixty steps stand for one second.
        for (int i = 0; i < seconds * 60; ++i)
            game.Step();
    };
    const auto rule = game.GetLevelContainer().Resolve<ILevelCompletionRule>();
    // Longer than the 46 seconds that later suffice for the win, so a countdown that began with
    // the opening of the level would be noticed here.
    run(60);
    EXPECT_EQ(rule->GetState(), LevelCompletionState::NotCompleted) << "nobody has begun";
    game.GetLevelContainer().Resolve<MovesSystem>()->MoveSucceed.Raise();
    run(40);
    EXPECT_EQ(rule->GetState(), LevelCompletionState::NotCompleted);
    run(6);
    EXPECT_EQ(rule->GetState(), LevelCompletionState::Succeeded);
}

TEST_F(LevelDurationTimerTest, TheTimeStandsStillInAPause)
{
    // A timer that has not started cannot be paused, and neither can one that is paused already.
    EXPECT_FALSE(Timer().TryPause());
    Timer().StartTimer();
    Run(Seconds(10));
    EXPECT_TRUE(Timer().TryPause());
    EXPECT_FALSE(Timer().TryPause());
    Run(Seconds(20));
    // 40 less the 10 seconds before the pause; the 20 seconds inside it do not count.
    EXPECT_EQ(Timer().GetRestSeconds(), 30);
    EXPECT_TRUE(Timer().TryContinue());
    // This leaves 20.5 seconds, which must read as 21: the fraction is not cut off.
    Run(Seconds(9.5f));
    EXPECT_EQ(Timer().GetRestSeconds(), 21);
}

}
