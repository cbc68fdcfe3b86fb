/*
 * Checks counted items from their first count to their entry in the save, and lives as the item
 * that refills with time. A test writes a save if it needs one, adds item assets to a session,
 * starts it and then works with the instances. The lives tests drive a clock by hand in minutes
 * after a fixed start, so each due time can be worked out exactly. The count of an instance and
 * the count shown on the screen are checked separately, because spending or receiving doesn't by
 * itself change the shown one.
 */
#include "core/state/items/CountedItemInstance.h"

#include "core/state/SaveText.h"
#include "core/state/items/ItemSession.h"
#include "core/state/items/LivesInstance.h"
#include "core/state/items/LivesUpdateSystem.h"
#include "engine/Clock.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <limits>

namespace Morvane::Core {

using Engine::DateTime;
using Engine::TimeSpan;
using testing::ElementsAre;
using testing::Pair;

class CountedItemTest : public testing::Test {
protected:
    ~CountedItemTest() override { _log.Take(); }

    void Save(const std::string& name, const std::string& content)
    {
        _files.Write("version.json", R"({"version":"1.0.0"})");
        _files.Write(name, content);
    }

    LogWatch _log;
    TemporaryFolder _folder;
    Engine::FileFolder _files { _folder.Path };
};

TEST_F(CountedItemTest, TheFirstQuestionGivesTheStartCountWithinBounds)
{
    ItemSession game(_folder.Path);
    const auto item = game.AddItem("Hammer", R"("_startCount": 7, "_maxCount": 5)");
    CountedItemInstance instance(*item);
    std::vector<std::pair<int, int>> changes;
    const auto subscription =
        instance.CountChanged.Add([&](int count, int previous) { changes.emplace_back(count, previous); });
    // The configured 7 is cut to the maximum 5. The first question settles the count and raises
    // the change with -1 as the previous count; the second question raises nothing.
    EXPECT_EQ(instance.GetCount(), 5);
    EXPECT_EQ(instance.GetCount(), 5);
    EXPECT_THAT(changes, ElementsAre(Pair(5, -1)));
}

TEST_F(CountedItemTest, SpendingAndReceivingAreAllOrNothing)
{
    ItemSession game(_folder.Path);
    const auto item = game.AddItem("Hammer", R"("_startCount": 4, "_maxCount": 5)");
    game.Start();
    auto& instance = *game.Items.GetInstance(item);
    EXPECT_EQ(game.GetShownCount(*item), 4);

    // The steps share one instance, so each starts from the count the one before left. Receiving 2
    // at 4 of 5 is refused outright rather than cut to 1. The largest int must not overflow when
    // added to 5, negative quantities are refused in both directions, and 0 succeeds without a
    // change.
    const struct {
        bool (CountedItemInstance::*Call)(int);
        int Quantity;
        bool IsDone;
        int Count;
    } steps[] = {
        { &CountedItemInstance::TryReceive, 2, false, 4 },
        { &CountedItemInstance::TryReceive, 1, true, 5 },
        { &CountedItemInstance::TryReceive, std::numeric_limits<int>::max(), false, 5 },
        { &CountedItemInstance::TryReceive, -3, false, 5 },
        { &CountedItemInstance::TryReceive, 0, true, 5 },
        { &CountedItemInstance::TrySpend, 6, false, 5 },
        { &CountedItemInstance::TrySpend, -1, false, 5 },
        { &CountedItemInstance::TrySpend, 3, true, 2 },
    };
    for (const auto& [call, quantity, isDone, count] : steps) {
        EXPECT_EQ((instance.*call)(quantity), isDone) << quantity;
        EXPECT_EQ(instance.GetCount(), count) << quantity;
    }
    // 2 of 5.
    EXPECT_EQ(instance.GetFillPercent(), 40);
    EXPECT_EQ(game.GetShownCount(*item), 4) << "whoever presents the change shows it";
}

TEST_F(CountedItemTest, AFullPurseIsFullWhateverItsSize)
{
    ItemSession game(_folder.Path);
    // Both ends of the range are tried: 2000000000 times 100 doesn't fit an int, and a maximum of
    // 0 can't serve as a divisor.
    for (const std::string size : { "2000000000", "0" }) {
        const auto item = game.AddItem("Soft" + size, "\"_startCount\": 2000000000, \"_maxCount\": " + size);
        CountedItemInstance instance(*item);
        EXPECT_TRUE(instance.IsFull()) << size;
    }
}

TEST_F(CountedItemTest, CountsComeBackFromTheSave)
{
    Save("global.json", R"({"Hammer":{"count":9},"Soft":{"count":7}})");
    ItemSession game(_folder.Path);
    const auto hammer = game.AddItem("Hammer", R"("_maxCount": 5)");
    const auto soft = game.AddItem("Soft", R"("_maxCount": 1000)");
    const auto fresh = game.AddItem("Fresh", R"("_maxCount": 10, "_startCount": 3)");
    game.Start();
    // The saved 9 is above the maximum and is cut to 5. "Fresh" has no entry in the save and so
    // takes its start count, 3.
    EXPECT_EQ(game.Items.GetInstance(hammer)->GetCount(), 5);
    EXPECT_EQ(game.GetShownCount(*soft), 7);
    EXPECT_EQ(game.GetShownCount(*fresh), 3);
    game.Items.GetInstance(soft)->TrySpend(2);
    game.Manager->Save();
    // The 7 from the save less the 2 spent.
    EXPECT_THAT(_files.Read("global.json"), testing::HasSubstr("\"Soft\": {\n    \"count\": 5\n  }"));
}

TEST_F(CountedItemTest, AnItemThatIsGoneStaysInTheSave)
{
    ItemSession game(_folder.Path);
    const auto hammer = game.AddItem("Hammer", R"("_maxCount": 5)");
    CountedItemSynchronizer synchronizer({ hammer });
    Engine::OrderedMap<Engine::AssetRef<CountedItem>, int> counts;
    const auto body = [&](State& state) { state.Sync("counts", counts, synchronizer); };
    UnknownElements unknown;
    // No asset exists for "Sword", so its entry stays out of the map, but the unknown elements
    // keep it and the next save writes it after the known items.
    Read(R"({"counts":{"Sword":4,"Hammer":2}})", body, &unknown);
    EXPECT_EQ(counts.GetCount(), 1u);
    EXPECT_EQ(*counts.Find(hammer), 2);
    EXPECT_EQ(Write(body, &unknown), R"({"counts":{"Hammer":2,"Sword":4}})");
    EXPECT_THAT(_log.Take(), ElementsAre("Skipped in the save at /counts: Sword"));
}

class LivesTest : public CountedItemTest {
protected:
    // The clock is set through static calls and outlives the test, so the destructor takes the
    // fixed step back.
    LivesTest() { Engine::Clock::SetFixedStep(0.f); }
    ~LivesTest() override { Engine::Clock::SetFixedStep({}); }

    /// Opens the game at that minute after `Start`, with this save.
    void Open(int minute, const std::string& record = {})
    {
        // The reference into the old session is dropped first, then the session ends, and only
        // then is the record written and the same folder opened again.
        _lives = nullptr;
        _game.reset();
        if (!record.empty())
            Save("global.json", "{\"Lives\":" + record + "}");
        SetMinute(minute);
        _game = std::make_unique<ItemSession>(_folder.Path);
        // Set before and after the session is built, so that both its construction and the start
        // of the items see this minute.
        SetMinute(minute);
        const auto item = _game->AddItem<Lives>("Lives", R"("_startCount": 5, "_maxCount": 5)");
        _game->Container.Bind(item);
        _game->Root->Add<LivesUpdateSystem>();
        _game->Start();
        _lives = _game->Items.GetInstance<LivesInstance>(item);
        _log.Take();
    }
    static void SetMinute(int minute) { Engine::Clock::SetUtcNow(Start + TimeSpan::FromMinutes(minute)); }
    // The due minute counts from `Start`, so a negative one lies before it.
    static std::string MakeRecord(int count, int dueMinute)
    {
        return "{\"count\":" + std::to_string(count) + ",\"restoreTime\":\"" +
            (Start + TimeSpan::FromMinutes(dueMinute)).ToText() + "\"}";
    }
    // Parts of a minute are cut off. The result is 0 when no timer runs, as with a full purse.
    int GetMinutesToRestore() const { return int(_lives->GetTimeToRestore() / Engine::TimeSpan::FromMinutes(1)); }

    static constexpr DateTime Start { 639'000'000'000'000'000, Engine::DateTimeKind::Utc };

    std::unique_ptr<ItemSession> _game;
    Engine::Ref<LivesInstance> _lives;
};

TEST_F(LivesTest, ASpentLifeComesBackAfterAnInterval)
{
    Open(0);
    EXPECT_TRUE(_lives->TrySpend(1));
    SetMinute(10);
    // The life spent at minute 0 is due at minute 30, so 20 minutes remain. The second one, spent
    // at minute 10, must not push that back.
    EXPECT_EQ(GetMinutesToRestore(), 20);
    EXPECT_TRUE(_lives->TrySpend(1));
    EXPECT_EQ(GetMinutesToRestore(), 20) << "a running timer goes on";
    SetMinute(30);
    _lives->UpdateRestoration();
    // One life returns at minute 30, which makes 4 of 5, and the next interval begins at once
    // because one is still missing.
    EXPECT_EQ(_lives->GetCount(), 4);
    EXPECT_EQ(GetMinutesToRestore(), 30);
    EXPECT_TRUE(_lives->TryReceive(1));
    EXPECT_EQ(GetMinutesToRestore(), 0);
    EXPECT_TRUE(_lives->TrySpend(1));
    EXPECT_EQ(GetMinutesToRestore(), 30) << "a full purse stops the timer";

    // The record is full yet has a restore time an hour in the past. Were that time used, the
    // spent life would return at once.
    Open(0, MakeRecord(5, -60));
    EXPECT_TRUE(_lives->TrySpend(1));
    EXPECT_EQ(GetMinutesToRestore(), 30) << "also one that was begun while nothing was missing";
}

TEST_F(LivesTest, OneThatComesBackIsCountedOnTheScreen)
{
    Open(0, MakeRecord(3, 20));
    // The life was due at minute 20. One frame lets the update system notice it, and this path
    // also brings the shown count up to date.
    SetMinute(25);
    _game->World.Frame();
    EXPECT_EQ(_lives->GetCount(), 4);
    EXPECT_EQ(_game->GetShownCount(_lives->GetItem()), 4);
}

TEST_F(LivesTest, LivesComeBackWhileTheGameIsClosed)
{
    // Minutes are counted from `Start`. With 2 lives, due at 0 and opened at 35, lives return at 0
    // and 30, which gives 4 and leaves 25 until minute 60. At 65 a third one has returned, the
    // purse is full and the timer stops. The due time far in the past must fill the purse without
    // going beyond 5, and the one a year ahead is brought down to a single interval of 30.
    const struct {
        int Count, Due, Now;
        int NewCount, MinutesLeft;
    } cases[] = {
        { 2, 0, 65, 5, 0 },
        { 2, 0, 35, 4, 25 },
        { 2, 0, -10, 2, 10 },
        { 0, -10'000'000, 0, 5, 0 },
        // Spent while the clock was ahead.
        { 3, 60 * 24 * 365, 0, 3, 30 },
    };
    for (const auto& [count, due, now, newCount, minutesLeft] : cases) {
        Open(now, MakeRecord(count, due));
        EXPECT_EQ(_lives->GetCount(), newCount) << now;
        EXPECT_EQ(GetMinutesToRestore(), minutesLeft) << now;
    }
}

TEST_F(LivesTest, TheRestoreTimeIsSavedToTheSecond)
{
    Open(0);
    _lives->TrySpend(1);
    _game->Manager->Save();
    // The file begins with the UTF-8 byte order mark, the three bytes that Write cuts off its
    // text. The restore time is one interval after the spending at minute 0.
    EXPECT_EQ(_files.Read("global.json"),
        "\xEF\xBB\xBF{\n  \"Lives\": {\n    \"count\": 4,\n    \"restoreTime\": \"" +
            (Start + TimeSpan::FromMinutes(30)).ToText() + "\"\n  }\n}");
}

}
