/*
 * Checks on which days a reward can be taken, how the weeks of rewards follow each other, and how
 * the popup offers them at home. Time is never waited for in days: GoTo sets the engine's clock,
 * and the system is asked again. Three tests call the system directly, and the last one goes
 * through the popups and counts the items.
 */
#include "game/progression/daily/DailyRewardsSystem.h"

#include "core/state/items/InstanceContainers.h"
#include "engine/ui/Button.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "support/GameTest.h"
#include "support/WonLevels.h"

#include <set>

namespace Morvane::Game {

class DailyRewardsSystemTest : public GameTest {
protected:
    DailyRewardsSystemTest() { GoTo({ 2026, 5, 12, 12 }); }

    static Core::Resolved<DailyRewardsSystem> GetSystem() { return Find<DailyRewardsSystem>("scenes/home"); }
    // A frame runs after the change so that the game meets the new time before the test asks about
    // it.
    void GoTo(Engine::DateTime date)
    {
        Engine::Clock::SetUtcNow(date.WithKind(Engine::DateTimeKind::Utc));
        RunFrame();
    }
    // Looks only at the current popup, so null means that none is open or that another one is in
    // front.
    static Engine::Ref<Core::Popup> FindPopup(const char* name)
    {
        const auto popup = Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup();
        return popup && popup->GetObject().GetScene()->GetPath() == name ? popup : nullptr;
    }
    static void Press(Core::Popup& popup, const char* button)
    {
        // Raises the click directly, without a pointer and without frames, so the caller has to
        // run the game to see what follows.
        popup.GetObject().FindChild(button)->Get<Engine::Button>()->Clicked.Raise();
    }
};

TEST_F(DailyRewardsSystemTest, ThereIsOneRewardForEachDate)
{
    EXPECT_TRUE(GetSystem()->CanGetReward());
    GetSystem()->AcquireReward();
    const struct {
        const char* When;
        Engine::DateTime Date;
        bool Can;
    } cases[] {
        { "a minute later", { 2026, 5, 12, 12, 1 }, false },
        { "late on the same day", { 2026, 5, 12, 23, 59 }, false },
        { "early on the next", { 2026, 5, 13, 0, 1 }, true },
        { "a month later", { 2026, 6, 12, 12 }, true },
        { "with a clock that was set back", { 2026, 5, 11, 12 }, false },
    };
    for (const auto& each : cases) {
        GoTo(each.Date);
        EXPECT_EQ(GetSystem()->CanGetReward(), each.Can) << each.When;
    }
}

TEST_F(DailyRewardsSystemTest, AClockThatWasWrongOnceNeitherStopsNorRepeatsThem)
{
    GoTo({ 2031, 1, 1, 12 });
    GetSystem()->AcquireReward();
    const struct {
        Engine::DateTime Date;
        bool Can;
    } cases[] {
        { { 2026, 5, 12, 12 }, false },
        { { 2026, 5, 13, 12 }, true },
        { { 2031, 1, 1, 13 }, false },
    };
    for (const auto& each : cases) {
        GoTo(each.Date);
        Run(Seconds(0.5f)); // the game saves itself meanwhile
        EXPECT_EQ(GetSystem()->CanGetReward(), each.Can) << each.Date.ToText();
    }
}

TEST_F(DailyRewardsSystemTest, WeeksFollowEachOtherAndNoneComesTwiceInARow)
{
    std::vector<std::string> weeks;
    // The clock stands still here, so AcquireReward itself moves to the next reward. 70 rewards
    // make ten weeks of seven; at 13 the index is 6, at 14 it is 0 again and a new week must
    // begin.
    for (int day = 0; day < 70; ++day) {
        EXPECT_EQ(GetSystem()->GetCurrentRewardIndex(), day % 7);
        const auto week = GetSystem()->GetCurrent()->GetName();
        if (day % 7 == 0) {
            EXPECT_TRUE(weeks.empty() || weeks.back() != week);
            weeks.push_back(week);
        }
        EXPECT_EQ(weeks.back(), week);
        GetSystem()->AcquireReward();
    }
    EXPECT_EQ(std::set(weeks.begin(), weeks.begin() + 3).size(), 3u);
}

TEST_F(DailyRewardsSystemTest, TheRewardWaitsAtHomeOnceTheFirstLevelsAreWon)
{
    Run(Seconds(4));
    EXPECT_FALSE(FindPopup("popups/home-daily-rewards")) << "too early for a new player";
    CloseWishes();
    Match3::SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/global"), { "match3/levels/03-bone" });
    GoHome();
    Run(Seconds(2));
    auto popup = FindPopup("popups/home-daily-rewards");
    ASSERT_TRUE(popup);

    const auto items = Find<Core::CountedItemInstanceContainer>("scenes/home");
    // Sums up all items, so the test doesn't depend on what the reward contains.
    const auto countItems = [&] {
        int count = 0;
        for (const auto& item : items->GetInstances())
            count += item->GetCount();
        return count;
    };
    const int before = countItems();
    // The bag already hands out the reward. Pressing the button afterwards must not add to it, so
    // the count stays the same.
    TapQuickly("popups/home-daily-rewards", "Panel/Content/Take/Bag");
    const int after = countItems();
    EXPECT_GT(after, before) << "it can't be lost any more";
    Press(*popup, "Panel/Content/Take");
    Run(Seconds(4));
    EXPECT_EQ(countItems(), after);

    const auto question = FindPopup("popups/notifications");
    ASSERT_TRUE(question) << "now he knows what for";
    Press(*question, "Panel/Content/Yes");
    Run(Seconds(1));
    EXPECT_EQ(Find<ILocalNotificationsSystem>("scenes/global")->GetLocalNotificationState(),
        LocalNotificationsState::Enabled);

    CloseWishes();
    GoHome();
    Run(Seconds(2));
    EXPECT_FALSE(FindPopup("popups/home-daily-rewards")) << "only once a day";

    CloseWishes();
    GoTo({ 2026, 5, 13, 12 });
    // The game is not started again here. Only the date and the focus change, and that must be
    // enough for the popup to return.
    World->FocusApplication(true);
    Run(Seconds(2));
    EXPECT_TRUE(FindPopup("popups/home-daily-rewards")) << "the window stood open through the night";
}

}
