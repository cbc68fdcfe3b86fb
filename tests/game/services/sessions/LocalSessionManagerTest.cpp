/*
 * Moves the clock, fakes touches and takes the focus from the window, then counts how often
 * sessions begin and end.
 */
#include "game/services/sessions/LocalSessionManager.h"

#include "engine/input/Pointers.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class LocalSessionManagerTest : public GameTest {
protected:
    // The minutes pass in one jump of the clock, and the short run lets the game notice it.
    void Wait(double minutes)
    {
        Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromMinutes(minutes));
        Run(Seconds(0.1f));
    }
    void Touch()
    {
        auto& pointers = World->GetSystem<Engine::Pointers>();
        pointers.Press(0, {});
        pointers.Release(0, {});
        Run(Seconds(0.1f));
    }

    Core::Resolved<LocalSessionManager> Sessions = Find<LocalSessionManager>("scenes/global");
    // The first session has begun before the counters listen, so Begun is 0 while the session
    // amount is already 1.
    Counter Begun { Sessions->SessionStart };
    Counter Ended { Sessions->SessionEnds };
};

TEST_F(LocalSessionManagerTest, ASessionLastsWhileThePlayerTouchesTheGame)
{
    const auto first = Sessions->GetGuid();
    EXPECT_EQ(Sessions->GetSessionAmount(), 1);
    Wait(4);
    Touch();
    Wait(4);
    EXPECT_EQ(Ended, 0);
    EXPECT_NEAR(Sessions->GetSessionDuration(), 8 * 60, 10);

    // Four minutes without a touch were allowed, six are too many.
    Wait(2);
    EXPECT_EQ(Ended, 1);
    Wait(30);
    EXPECT_EQ(Begun, 0) << "nobody is there";
    Touch();
    EXPECT_EQ(Begun, 1);
    EXPECT_EQ(Sessions->GetSessionAmount(), 2);
    EXPECT_NE(Sessions->GetGuid(), first);
}

TEST_F(LocalSessionManagerTest, LeavingTheWindowEndsIt)
{
    World->FocusApplication(false);
    EXPECT_EQ(Ended, 1);
    Wait(1);
    EXPECT_EQ(Begun, 0);
    World->FocusApplication(true);
    Run(Seconds(0.1f));
    EXPECT_EQ(Begun, 1);
    EXPECT_EQ(Ended, 1);
}

}
