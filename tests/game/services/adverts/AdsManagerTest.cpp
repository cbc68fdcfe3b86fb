/*
 * Drives the adverts manager with scripted adverts and checks what the caller is told, what is
 * written to the statistics and when the next advert may be shown. Follow sets how the coming
 * adverts behave, Watch asks for a rewarded one and keeps its outcome in Answer, and ReadEvents
 * takes the matching lines from the statistics file. Time is moved on either by running the game
 * or by setting the clock.
 */
#include "game/services/adverts/AdsManager.h"

#include "core/state/items/ProductPack.h"
#include "game/services/adverts/DesktopAdverts.h"
#include "support/AnalyticsEvents.h"
#include "support/GameTest.h"

#include <fstream>

namespace Morvane::Game {

class AdsManagerTest : public GameTest {
protected:
    AdsManagerTest() { AllowStatistics(); }

    void Follow(const DesktopAdverts::Script& script)
    {
        // Throws if the bound adverts are not the scripted ones.
        dynamic_cast<DesktopAdverts&>(*Find<IAdverts>("scenes/global")).Follow(script);
    }
    void Watch()
    {
        const auto pack = Engine::AssetStore::Current().Load<Core::ProductPack>("items/packs/video-coins");
        // Words instead of a bool, so that no answer at all, an empty string, differs from "not
        // watched".
        Adverts->ShowRewarded(
            "level-complete-video", pack, [this](bool isWatched) { Answer = isWatched ? "watched" : "not watched"; });
    }
    /// Without the id, which is another one each time.
    /// Those about adverts.
    std::vector<std::string> ReadEvents()
    {
        std::vector<std::string> events;
        std::ifstream file(Saves.Path / DesktopAnalytics::FileName);
        // Cutting at the id drops the end of the line too, which is why the expected texts have no
        // closing braces. A line without an id is kept whole.
        for (std::string line; std::getline(file, line);)
            if (line.find("\"ce_ad_") != std::string::npos)
                events.push_back(line.substr(0, line.find(",\"unique_ad_id\"")));
        return events;
    }

    // Found once the base class has been constructed, and before the constructor's body allows the
    // statistics.
    Core::Resolved<AdsManager> Adverts = Find<AdsManager>("scenes/global");
    std::string Answer;
};

TEST_F(AdsManagerTest, WithoutAnAdvertTheGameGoesOnAtOnce)
{
    bool hasGoneOn = false;
    Adverts->ShowInterstitial("level-complete", [&] { hasGoneOn = true; });
    Watch();
    // No time has passed since the calls, so both answers came at once.
    EXPECT_TRUE(hasGoneOn);
    EXPECT_EQ(Answer, "not watched");
    EXPECT_TRUE(ReadEvents().empty());
}

TEST_F(AdsManagerTest, APlaceRestsAfterItsVideoHoweverThatEnded)
{
    struct Case {
        DesktopAdverts::Answer Ends;
        float Seconds;
        std::string Answer;
        std::string Result;
    };
    // The length is cut to whole seconds: 75.9 gives 75 and 2.5 gives 2. An advert that never
    // answers is given up after 180 seconds and counts as closed.
    for (const auto& [ends, seconds, answer, result] :
        { Case { DesktopAdverts::Answer::Watched, 75.9f, "watched", R"("Finished","length":75)" },
            Case { DesktopAdverts::Answer::Closed, 2.5f, "not watched", R"("Closed","length":2)" },
            Case { DesktopAdverts::Answer::Never, 1, "not watched", R"("Closed","length":180)" } }) {
        SCOPED_TRACE(result);
        Follow({ .IsRewardedReady = true, .Ends = ends, .Seconds = seconds });
        Answer.clear();
        Watch();
        // One second past the limit for the advert that never ends, otherwise just past its own
        // length.
        Run(Seconds(ends == DesktopAdverts::Answer::Never ? 181 : seconds + 0.1f));
        EXPECT_EQ(Answer, answer);
        const auto events = ReadEvents();
        // The file grows with each round, so only the last two lines belong to this one. The size
        // is asserted before they are taken.
        ASSERT_GE(events.size(), 2u);
        EXPECT_EQ(events[events.size() - 2],
            R"({"event":"ce_ad_watch_start","parameters":{"place":"Location","ad_type":"RewardedVideo",)"
            R"("placement":"level-complete-video","ab_test_group_id":"Default")");
        EXPECT_EQ(events.back(),
            R"({"event":"ce_ad_watch","parameters":{"place":"Location","ad_type":"RewardedVideo",)"
            R"("reward":"video-coins","placement":"level-complete-video","result":)" +
                result + R"(,"ab_test_group_id":"Default")");

        // The rest belongs to the placement: the other video can be watched meanwhile. Five
        // minutes on the clock end it, which also readies the place for the next round.
        EXPECT_FALSE(Adverts->IsRewardedAvailable("level-complete-video"));
        EXPECT_TRUE(Adverts->IsRewardedAvailable("out-of-moves-video"));
        Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromMinutes(5));
        EXPECT_TRUE(Adverts->IsRewardedAvailable("level-complete-video"));
    }
}

TEST_F(AdsManagerTest, ComingBackFromAnAdvertBringsNoOther)
{
    CloseWishes();
    Follow({ .IsInterstitialReady = true });
    EXPECT_TRUE(Adverts->CanSessionAdBeShown());
    Adverts->ShowInterstitial("level-complete", {});
    // Blocked while the advert is up and still two seconds later. After another minute a session
    // advert may come again.
    EXPECT_FALSE(Adverts->CanSessionAdBeShown());
    Run(Seconds(2));
    EXPECT_FALSE(Adverts->CanSessionAdBeShown());
    Run(Seconds(60));
    EXPECT_TRUE(Adverts->CanSessionAdBeShown());
}

}
