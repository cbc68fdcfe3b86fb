/*
 * Checks several application services apart from each other: memory warnings, the time of a frame,
 * the build info text, currency rates and the measured frame rate. Services that are components
 * come from small scenes written as JSON, the currency database is loaded as an asset, and
 * BuildInfo is built directly. The fixture's frames move time on, and Log.Take hands over what the
 * services have logged.
 */
#include "core/app/scenes/LoadingPrioritySystem.h"
#include "core/app/services/BuildInfo.h"
#include "core/app/services/CurrencyDatabase.h"
#include "core/app/services/FrameRateController.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "core/app/services/TimeSystem.h"
#include "core/state/saves/SaveGroup.h"
#include "support/InjectedSceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

class ServicesTest : public InjectedSceneTest { };

TEST_F(ServicesTest, WarnsOfLowMemoryMoreAndMoreUrgently)
{
    auto& memory =
        *Load(R"({ "components": [ { "type": "LowMemoryNotificationSystem", "_timeoutBetweenWarnings": 1 } ] })")
             .Get<LowMemoryNotificationSystem>();
    std::string order;
    using Order = LowMemoryNotificationSystem::NotificationOrder;
    // This handler is added first but heard last: the Order argument decides, not the order of
    // adding.
    memory.AddLowMemoryWarningHandler([&](MemoryWarningSeverity) { order += "loading "; }, Order::LoadingSystem);
    memory.AddLowMemoryWarningHandler([&](MemoryWarningSeverity) { order += "saves "; }, Order::Default);
    for (int i = 0; i < 3; ++i) {
        // The second warning of each pair falls within the timeout of one second and is ignored,
        // so six warnings give three log lines. The 1.1 seconds then let the timeout run out
        // before the next pair.
        World->WarnLowMemory();
        World->WarnLowMemory();
        Run(Seconds(1.1f));
    }
    EXPECT_EQ(Log.Take(),
        (std::vector<std::string> { "Received memory warning #1 severity Low.",
            "Received memory warning #2 severity Low.", "Received memory warning #3 severity Critical." }));
    EXPECT_EQ(order, "saves loading saves loading saves loading ");
}

TEST_F(ServicesTest, AFrameHasOneTime)
{
    RunFrame();
    const auto now = TimeSystem::GetUtcNow();
    EXPECT_EQ(TimeSystem::GetUtcNow(), now);
    RunFrame();
    EXPECT_GT(TimeSystem::GetUtcNow(), now);

    const auto epoch = TimeSystem::FromMilliseconds(0);
    EXPECT_EQ(epoch.ToText(), "01/01/1970 00:00:00");
    // Half a millisecond before the epoch gives 0 and not -1, so the fraction is not rounded
    // downward.
    EXPECT_EQ(TimeSystem::ToMilliseconds(epoch - Engine::TimeSpan::FromMilliseconds(0.5)), 0);
    EXPECT_EQ(TimeSystem::ToMilliseconds(TimeSystem::FromMilliseconds(1'234'567'890'123)), 1'234'567'890'123);
}

TEST(BuildInfoTest, IsWrittenToTheByte)
{
    // The expected text begins with the three bytes of the UTF-8 byte order mark, writes the
    // platform as a number and has no line break at its end. Deserialize has to accept the same
    // mark.
    BuildInfo info("1.2.3", Platform::Android, "abc");
    const std::string text =
        "\xEF\xBB\xBF{\n  \"applicationVersion\": \"1.2.3\",\n  \"platform\": 3,\n  \"revision\": \"abc\"\n}";
    EXPECT_EQ(info.Serialize(), text);
    EXPECT_EQ(BuildInfo::Deserialize(text).GetRevision(), "abc");
}

TEST_F(ServicesTest, TheKeyOfTheRatesStaysOutOfTheLog)
{
    setenv("MORVANE_CURRENCY_KEY", "secret", 1);
    auto& currencies = LoadAsset<CurrencyDatabase>("currencies",
        R"({ "type": "CurrencyDatabase", "_conversionAPIUrl": "nowhere:{0}/{1}", "_basicCurrency": "EUR" })");
    bool isOver = false;
    currencies.UpdateConversionRate([&isOver] { isOver = true; });
    // Ends only when the callback has been called, so an update that fails must report its end as
    // well.
    while (!isOver)
        RunFrame();
    unsetenv("MORVANE_CURRENCY_KEY");
    EXPECT_THAT(Log.Take(), testing::ElementsAre(testing::StartsWith("The rates: ")));
}

TEST_F(ServicesTest, ABadAnswerLeavesTheOldRates)
{
    auto& currencies = LoadAsset<CurrencyDatabase>("currencies", R"({ "type": "CurrencyDatabase" })");
    // A rate may be a number or a number written as text.
    currencies.ReadRates(R"({ "time": 1735200000000, "rates": { "EUR": 1, "USD": "1.25" } })");
    // The EUR rate is readable and the USD one is not. Had the 2 been kept before the throw, the
    // conversion below would give 8 / 2 * 1.25 = 5 instead of 8 / 1 * 1.25 = 10.
    EXPECT_THROW(currencies.ReadRates(R"({ "rates": { "EUR": 2, "USD": {} } })"), Engine::InvalidDataError);
    EXPECT_THROW(currencies.ReadRates(R"({ "error": "no key" })"), Engine::InvalidDataError);
    EXPECT_EQ(currencies.Convert("EUR", "USD", 8), 10);
    EXPECT_FALSE(currencies.Convert("EUR", "GBP", 8));
}

TEST_F(ServicesTest, FollowsTheFrameRateThatTheDeviceManages)
{
    Provide<LoadingPrioritySystem, SaveGroup>();
    SceneTest::Load(R"({ "name": "Saves", "active": false, "components": [ { "type": "SaveGroup" } ] })");
    const auto& rate = *Load(R"({ "components": [ { "type": "LoadingPrioritySystem" },
        { "type": "FrameRateController", "_frameRateAnalyzeInterval": 2 } ] })")
                            .Get<FrameRateController>();
    const auto runAt = [&](int framesPerSecond) {
        Engine::Clock::SetFixedStep(1.f / float(framesPerSecond));
        // Runs five seconds' worth of frames, so at least two analysis intervals of 2 seconds pass
        // at each rate.
        for (int i = 0; i < framesPerSecond * 5; ++i)
            RunFrame();
        return rate.GetFrameRate();
    };
    Engine::Clock::SetScale(1.75f); // the game runs faster, not the device slower
    EXPECT_EQ(runAt(60), 60);
    EXPECT_NEAR(runAt(40), 40, 1);
    EXPECT_EQ(runAt(20), 30) << "never below the least";
    // The rate climbs from 30 only as far as 50 in this time, although the frames already come at
    // 60.
    EXPECT_EQ(runAt(60), 50) << "back step by step";
    Log.Take();
}

}
