/*
 * Checks which analytics events the game writes down, by playing through the GameTest helpers and
 * searching the text of the events for pieces of JSON. The fixture gives consent and then
 * restarts, so each test looks at a run that began with the consent already given. Tests that need
 * another run restart once more themselves.
 */
#include "core/app/di/Instantiator.h"
#include "engine/content/Template.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "support/AnalyticsEvents.h"
#include "support/GameTest.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

using ::testing::HasSubstr;

class TrackingTest : public GameTest {
protected:
    TrackingTest()
    {
        AllowStatistics();
        StartAgain();
    }
};

TEST_F(TrackingTest, NothingIsWrittenDownWithoutThePlayersConsent)
{
    // The file has to be there first, or its absence after the restart would prove nothing.
    const auto file = Engine::DataFolder::Get() / DesktopAnalytics::FileName;
    EXPECT_TRUE(std::filesystem::exists(file));
    Find<UserConsentData>("scenes/global")->WithdrawDataCollectionConsent();
    StartAgain();
    EXPECT_FALSE(std::filesystem::exists(file)) << "what was written goes too";
}

TEST_F(TrackingTest, ASessionBeginsOnceALevelIsKnown)
{
    ASSERT_EQ(GetEvents("ce_app_launch").size(), 1u);
    const auto starts = GetEvents("ce_session_start");
    ASSERT_EQ(starts.size(), 1u);
    EXPECT_THAT(starts[0], HasSubstr("\"sessions\":2"));
    EXPECT_THAT(starts[0], HasSubstr("\"Soft\":150"));
}

TEST_F(TrackingTest, ALevelThatIsLeftBeforeTheFirstMoveDoesNotCountAsPlayed)
{
    OpenLevel();
    EXPECT_EQ(GetEvents("ce_level_start").size(), 1u);
    GoHome();
    const auto ends = GetEvents("ce_level_end");
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_THAT(ends[0], HasSubstr("\"result\":\"Exit0\""));
    EXPECT_THAT(ends[0], HasSubstr("\"goal_0\":0.0"));
}

TEST_F(TrackingTest, TheFirstMoveOfALevelIsToldOnceForEachPlayer)
{
    for (int attempt = 0; attempt < 2; ++attempt) {
        OpenLevel();
        // Raised by hand in place of a first move, so no chip has to be moved. Both attempts raise
        // it, yet one event is expected.
        Find<Match3::LevelStartNotifier>("scenes/match3")->LevelStarted.Raise();
        GoHome();
    }
    const auto steps = GetEvents("ce_onboarding_step");
    ASSERT_EQ(steps.size(), 1u);
    EXPECT_THAT(steps[0], HasSubstr("\"step\":2"));
}

TEST_F(TrackingTest, AStepOfSomethingThatComesLaterIsToldOnceForEachPlayer)
{
    // Counted before each restart and added up. A sum of 1 means 1 + 0: the second run, which
    // meets the same _id, does not tell the step again.
    size_t told = 0;
    for (int run = 0; run < 2; ++run) {
        const auto& step = LoadAsset<Engine::Template>("step", R"({ "type": "Template", "object": { "components": [
            { "type": "OnStartFunnelTrackingEvent", "_id": "analytics/steps/level-3" } ] } })");
        Find<Core::Instantiator>("scenes/home")->Instantiate(step.GetRoot());
        Run(Seconds(1));
        told += GetEvents("ce_onboarding_step").size();
        StartAgain();
    }
    EXPECT_EQ(told, 1u);
}

}
