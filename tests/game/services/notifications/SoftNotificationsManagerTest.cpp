/*
 * Checks how often a player is asked to allow notifications, on a clock that is moved by hand. Ask
 * starts a request, gives it a second, notes whether a popup is showing and closes it again, which
 * leaves the question declined.
 */
#include "game/services/notifications/SoftNotificationsManager.h"

#include "support/GameTest.h"
#include "support/WonLevels.h"

namespace Morvane::Game {

class SoftNotificationsManagerTest : public GameTest {
protected:
    SoftNotificationsManagerTest()
    {
        // Ask takes any showing popup for the question, so those from the start have to be gone
        // first.
        Run(Seconds(3));
        CloseWishes();
    }

    /// Whether the question comes up; the player leaves it for another time.
    bool Ask()
    {
        const auto popups = Find<Core::PopupSystem>("scenes/home");
        Manager->Start(Manager->RequestAuthorization(
            Engine::AssetStore::Current().Load<SoftNotificationTrigger>("notifications/ask")));
        Run(Seconds(1));
        const bool isAsked = popups->HasShowingPopup();
        CloseWishes();
        return isAsked;
    }
    void Wait(double days)
    {
        Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromDays(days));
        RunFrame();
    }

    Core::Resolved<SoftNotificationsManager> Manager = Find<SoftNotificationsManager>("scenes/global");
};

TEST_F(SoftNotificationsManagerTest, APlayerWhoDeclinesIsLeftInPeaceForAWhileAndThenForGood)
{
    EXPECT_FALSE(Ask()) << "he is new";
    Match3::SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/global"), { "match3/levels/03-bone" });
    // Declined, the question stays away at once and after 2 days, but is back after 4. After the
    // third time not even 100 more days bring it back.
    for (int i = 0; i < 3; ++i) {
        EXPECT_TRUE(Ask());
        EXPECT_FALSE(Ask());
        Wait(2);
        EXPECT_FALSE(Ask());
        Wait(2);
    }
    Wait(100);
    EXPECT_FALSE(Ask());
}

}
