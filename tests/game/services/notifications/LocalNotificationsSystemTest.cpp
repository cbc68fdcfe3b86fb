/*
 * Tests which reminders reach the desktop when a player leaves, comes back or quits. Three
 * providers are registered, due after 0.02 seconds, 0.01 seconds and nearly a year, and a follower
 * collects the titles that arrive. The short delays pass in real time, so the tests run frames
 * until the real clock has moved on.
 */
#include "game/services/notifications/ILocalNotificationsSystem.h"

#include "game/services/notifications/DesktopNotices.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class LocalNotificationsSystemTest : public GameTest {
protected:
    class Reminder final : public ILocalNotificationProvider {
    public:
        Reminder(std::string title, double seconds)
            : _title(std::move(title))
            , _seconds(seconds)
        {
        }
        // The title serves as the id too, which keeps the three providers apart.
        std::string GetId() const override { return _title; }
        std::vector<LocalNotificationData> Provide() override
        {
            return { { "", _title, "", Engine::TimeSpan::FromSeconds(_seconds) } };
        }

    private:
        std::string _title;
        double _seconds;
    };

    LocalNotificationsSystemTest()
    {
        Notices.Follow([this](const Notice& notice) {
            // A notice handed over before it is due is marked with "later: ", so Shown tells
            // messages left for afterwards from those that came on time.
            Shown.push_back((notice.Time > Engine::Clock::GetUtcNow() ? "later: " : "") + notice.Title);
        });
        Notifications->RegisterProvider(std::make_shared<Reminder>("notices.food.title", 0.02));
        Notifications->RegisterProvider(std::make_shared<Reminder>("soon", 0.01));
        Notifications->RegisterProvider(std::make_shared<Reminder>("next year", 3e7));
    }

    // The follower holds this fixture, while the notices belong to the game, which ends later. It
    // is taken off before Shown is gone.
    ~LocalNotificationsSystemTest() override { Notices.Follow({}); }

    // The request is a routine that some component has to run, and the first one on Main will do.
    void Allow()
    {
        GetObject("Main").Get<Engine::Component>()->Start(Notifications->RequestAuthorization(nullptr));
        RunFrame();
    }
    void Leave()
    {
        World->FocusApplication(false);
        // A tenth of a second is five times the longer of the two short delays.
        for (const auto start = Engine::Clock::GetRealTime(); Engine::Clock::GetRealTime() < start + 0.1;)
            RunFrame();
    }

    DesktopNotices& Notices = dynamic_cast<DesktopNotices&>(*Find<INotices>("scenes/global"));
    Core::Resolved<ILocalNotificationsSystem> Notifications = Find<ILocalNotificationsSystem>("scenes/global");
    std::vector<std::string> Shown;
};

TEST_F(LocalNotificationsSystemTest, WhoHasNotAgreedIsLeftAlone)
{
    Leave();
    EXPECT_TRUE(Shown.empty());
}

TEST_F(LocalNotificationsSystemTest, APlayerWhoIsAwayIsCalledInTime)
{
    Allow();
    Leave();
    // Sorted by time, not by registration: 0.01 seconds come before 0.02. The key
    // notices.food.title arrives as its text, while "soon" arrives as it is.
    EXPECT_EQ(Shown, (std::vector<std::string> { "soon", "Dinner time?" }));
}

TEST_F(LocalNotificationsSystemTest, WhoComesBackIsNotCalledAnyMore)
{
    Allow();
    World->FocusApplication(false);
    // The focus returns before a frame has run, and both short delays then pass without a message.
    World->FocusApplication(true);
    for (const auto start = Engine::Clock::GetRealTime(); Engine::Clock::GetRealTime() < start + 0.1;)
        RunFrame();
    EXPECT_TRUE(Shown.empty());
}

TEST_F(LocalNotificationsSystemTest, AGameThatEndsLeavesItsMessagesBehind)
{
    Allow();
    World->QuitApplication();
    // Of the three reminders above, the one with the longest delay comes first. The fourth title
    // is not from this fixture.
    EXPECT_EQ(Shown,
        (std::vector<std::string> {
            "later: next year", "later: Are you there, my human?", "later: Dinner time?", "later: soon" }));
}

}
