/*
 * Checks when the game saves, what it loads, and what becomes of the files when an object, a file
 * or the disk fails. Most tests start a session on a temporary folder with counters as saved
 * objects, change the variables behind them, and compare the files and the log. Ending a session
 * saves as well, so several tests use a scope or an unnamed session just to get a file written.
 * Broken files are put into the folder directly, and a failing file system stands in for a full
 * disk.
 */
#include "core/state/saves/SaveManager.h"

#include "core/app/services/ExitGameTimeTracker.h"
#include "core/state/saves/SaveSession.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/ZipArchive.h"
#include "support/FailingFileSystem.h"

#include <gmock/gmock.h>

#include <fstream>

namespace Morvane::Core {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

REGISTER_TYPE(SavedComponent);

class SaveManagerTest : public SaveFolderTest {
protected:
    /// Starts with a counter under "Soft", which has the saved value then.
    std::unique_ptr<SaveSession> StartWithCoins()
    {
        // The counter must be registered before the start, since the start is what loads the saved
        // value into it.
        auto game = std::make_unique<SaveSession>(_folder.Path);
        game->Groups[0]->RegisterSynchronizable("Soft", MakeCounter(_coins));
        game->Start();
        // This message comes only when the folder has no version yet, so it is dropped to make
        // first and later starts look alike.
        std::erase(_texts = _log.Take(), "New saves version is 1.0.0.");
        return game;
    }
    static std::shared_ptr<SavedThing> MakeCounter(int& count)
    {
        // The object refers to the caller's variable: loading writes to it and saving reads it, so
        // the variable has to outlive the session.
        return std::make_shared<SavedThing>([&count](State& state) { state.Sync("count", count); });
    }
    /// As somebody else would write it.
    void Put(const std::string& name, std::string_view content) const
    {
        // Goes past FileFolder, which would keep the replaced file as the previous one.
        std::ofstream(_folder.Path / name, std::ios::binary) << content;
    }

    int _coins = 0;
    std::vector<std::string> _texts; ///< what was logged at the start
};

TEST_F(SaveManagerTest, SavesWhenTheGameMayEnd)
{
    {
        const auto game = StartWithCoins();
        const std::function<void()> moments[] = {
            [&] { game->World.PauseApplication(true); },
            [&] { game->World.FocusApplication(false); },
            [&] { game->World.WarnLowMemory(); },
        };
        for (const auto& moment : moments) {
            // A new value for each moment, so that a file left by the moment before can't pass for
            // this one.
            ++_coins;
            moment();
            EXPECT_EQ(_files.Read("global.json"),
                "\xEF\xBB\xBF{\n  \"Soft\": {\n    \"count\": " + std::to_string(_coins) + "\n  }\n}");
        }
        _log.Take();
        // No event follows this change, so only the end of the session, at the brace below, can
        // bring the 10 into the file.
        _coins = 10;
    }
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":10}})") << "the end of the game saves too";
    // Cleared so that the 10 checked below can come only from the file. The session itself is gone
    // again at the end of the next statement.
    _coins = 0;
    StartWithCoins();
    EXPECT_EQ(_coins, 10);
}

TEST_F(SaveManagerTest, ThePausedGameKnowsWhenThisPauseBegan)
{
    const auto game = std::make_unique<SaveSession>(_folder.Path);
    game->Root->Add<ExitGameTimeTracker>();
    Engine::Clock::SetFixedStep(1.f);
    // One frame of a fixed second makes 13:06:57 into 13:06:58, the time expected in the file. The
    // blank between date and time is missing there because ReadCompact removes all spaces.
    Engine::Clock::SetUtcNow({ 2026, 12, 19, 13, 6, 57, Engine::DateTimeKind::Utc });
    game->Start();
    game->World.Frame();
    game->World.PauseApplication(true);
    EXPECT_EQ(ReadCompact("global.json"), R"({"ExitGameTimeTracker":{"ExitTime":"12/19/202613:06:58"}})");
    // The clock is shared by all tests, so the fixed step has to be taken back.
    Engine::Clock::SetFixedStep({});
    _log.Take();
}

TEST_F(SaveManagerTest, ObjectsHearOfTheirLoadingAlsoWithoutAFile)
{
    SaveSession game(_folder.Path);
    const auto first = MakeCounter(_coins);
    game.Groups[0]->RegisterSynchronizable("Soft", first);
    // The id is taken, so this one is refused and the first object stays registered.
    game.Groups[0]->RegisterSynchronizable("Soft", MakeCounter(_coins));
    EXPECT_THAT(_log.Take(), ElementsAre("Save group 'Global' already contains synchronizable with id 'Soft'."));
    int loaded = 0;
    const auto subscription = game.Groups[0]->Loaded.Add([&] {
        // The sum is 1 only if the group reports its loading once and after its objects were told.
        // It would be 0 if the group came first, and 2 if it reported twice.
        loaded += first->InitializedCount;
        // Too late to be loaded, so it is refused with a message and is missing from the file
        // below.
        game.Groups[0]->RegisterSynchronizable("Late", MakeCounter(_coins));
    });
    game.Start();
    EXPECT_EQ(loaded, 1);
    EXPECT_THAT(_log.Take(),
        ElementsAre("New saves version is 1.0.0.", "Registration of Late happens after synchronization has occured."));
    game.Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":0}})");
}

TEST_F(SaveManagerTest, ADestroyedComponentIsStillSaved)
{
    SaveSession game(_folder.Path);
    auto& nested = game.Root->Add<SavedComponent>();
    game.Groups[0]->RegisterSynchronizable("Thing", nested);
    game.Start();
    nested.Count = 5;
    Engine::SceneObject::Destroy(nested);
    // The frames give the destruction time to take effect; the group must still be able to reach
    // the object afterwards.
    for (int i = 0; i < 3; ++i)
        game.World.Frame();
    game.Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Thing":{"count":5}})");
    _log.Take();
}

TEST_F(SaveManagerTest, OneFailingObjectLeavesTheOthersAndTheOldFileWhole)
{
    const std::string old = R"({"Bad":{"count":3},"Soft":{"count":7}})";
    _files.Write("version.json", R"({"version":"1.0.0"})");
    _files.Write("global.json", old);
    SaveSession game(_folder.Path);
    // Throws with a dictionary still open. The state has to be wound back to where the object
    // began, or Soft would be looked for inside half and its 7 would be lost.
    game.Groups[0]->RegisterSynchronizable("Bad", std::make_shared<SavedThing>([](State& state) {
        state.BeginDictionary("half");
        throw Engine::InvalidOperationError("too bad");
    }));
    game.Groups[0]->RegisterSynchronizable("Soft", MakeCounter(_coins));
    game.Start();
    EXPECT_EQ(_coins, 7);
    EXPECT_THAT(_log.Take(), ElementsAre("Error while synchronizing Bad", "too bad"));
    game.Manager->Save();
    // The second save shows that the old file is set aside once, not again with each save.
    game.Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Bad":{"half":{}},"Soft":{"count":7}})");
    EXPECT_EQ(_files.Read("global.json.incomplete-1"), old);
    EXPECT_FALSE(_files.Exists("global.json.incomplete-2"));
    // The end of the session would otherwise save once more, and Bad would log its error after the
    // log was taken.
    game.Manager->LockSaving();
    _log.Take();
}

TEST_F(SaveManagerTest, WhatCannotBeUsedIsTakenFromThePreviousFile)
{
    _files.Write("version.json", R"({"version":"1.0.0"})");
    _files.Write("global.json", R"({"Soft":{"count":7},"Hard":{"count":2}})");
    // The second write makes the first content the previous file. Soft is unusable here and comes
    // from there as 7, while Hard is fine and keeps the newer 3 instead of the older 2.
    _files.Write("global.json", R"({"Soft":null,"Hard":{"count":3}})");
    int gems = 0;
    SaveSession game(_folder.Path);
    game.Groups[0]->RegisterSynchronizable("Soft", MakeCounter(_coins));
    game.Groups[0]->RegisterSynchronizable("Hard", MakeCounter(gems));
    game.Start();
    EXPECT_EQ(_coins, 7);
    EXPECT_EQ(gems, 3);
    EXPECT_EQ(_files.Read("global.json.incomplete-1"), R"({"Soft":null,"Hard":{"count":3}})");
    EXPECT_EQ(_log.Take().size(), 2u);
}

TEST_F(SaveManagerTest, ASecondGroupOfAKindChangesNothing)
{
    const auto game = StartWithCoins();
    auto& second = game->Root->Add<SaveGroup>();
    game->Container.Inject(second);
    _log.Take();
    SetField(second, "_group", SaveGroupKind::Global);
    // The kind is set after the group was added, so it is switched off and on again to register
    // under Global.
    second.SetEnabled(false);
    second.SetEnabled(true);
    EXPECT_THAT(_log.Take(), ElementsAre(HasSubstr("Group Global is already registered.")));
    // Disposing the refused group must not sign off the one that holds the kind; the save below
    // shows that it still works.
    static_cast<IDisposable&>(second).Dispose();
    _coins = 5;
    game->Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":5}})");
}

TEST_F(SaveManagerTest, AFullDiskLeavesTheOldSavesAndOneError)
{
    _coins = 1;
    // This session ends at once and so leaves a file with the count 1, the old save for the rounds
    // below.
    StartWithCoins();
    const std::string old = _files.Read("global.json");
    const auto game = StartWithCoins();
    bool hasFailed = true;
    // In round n the file system fails from its nth call on. Each round gets one step further into
    // the save, until one finishes without any failure and ends the loop.
    for (int call = 1; hasFailed; ++call) {
        // Differs from round to round, so that each pause has a change to write.
        _coins = 100 + call;
        {
            FailingFileSystem full(call, FailingFileSystem::Failure::FromThenOn);
            game->World.PauseApplication(true);
            hasFailed = full.HasFailed();
        }
        const auto texts = _log.Take();
        EXPECT_LE(texts.size(), 1u) << call;
        EXPECT_TRUE(_files.Read("global.json") == old || ReadCompact("global.json").find("count\":10") != old.npos);
        // The next start would find this one again.
        _files.Write("global.json", old);
    }
}

TEST_F(SaveManagerTest, WhatHappensIsOnTheDiskSoonAfter)
{
    const auto game = StartWithCoins();
    _coins = 5;
    // Nothing here calls Save or raises an event; only frames pass until the game writes the
    // change by itself.
    EXPECT_TRUE(game->WaitUntilSaved("global.json", "\"count\": 5"));
    // After the lock even an explicit save leaves the files alone, so the 6 never gets there.
    game->Manager->LockSaving();
    _coins = 6;
    game->Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":5}})");
}

TEST_F(SaveManagerTest, WhatCannotBeWrittenIsTriedAgainAndNotForgotten)
{
    int level = 0;
    SaveSession game(_folder.Path);
    game.Groups[0]->RegisterSynchronizable("Soft", MakeCounter(_coins));
    game.Groups[1]->RegisterSynchronizable("Level", MakeCounter(level));
    game.Start();
    game.Manager->Save();
    _log.Take();
    {
        FailingFileSystem full(1, FailingFileSystem::Failure::FromThenOn);
        // Both groups change, so the save needs both files and could be caught between them.
        _coins = level = 1;
        // An explicit save passes the failure on to its caller, whereas the pause in the full disk
        // test must not throw.
        EXPECT_THROW(game.Manager->Save(), Engine::IOError);
        EXPECT_EQ(game.Manager->GetTrouble(), SaveManager::Trouble::NotWritten);
        // The tree has the unsaved 1 although the file still says 0, so what waits to be written
        // goes before what is on the disk.
        const auto location = game.Manager->LoadTree(SaveGroupKind::Location);
        EXPECT_EQ(location->GetDictionary("Level").GetValue<int>("count"), 1) << "for a scene that is opened again";
    }
    EXPECT_EQ(ReadCompact("location.json"), R"({"Level":{"count":0}})") << "both files or none";
    // The disk works again since the scope ended, and the game repeats the failed write without
    // being asked.
    EXPECT_TRUE(game.WaitUntilSaved("location.json", "\"count\": 1"));
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":1}})");
    game.Manager->Save();
    EXPECT_EQ(game.Manager->GetTrouble(), SaveManager::Trouble::None);
    _log.Take();
}

TEST_F(SaveManagerTest, AFolderThatVanishesComesBackWhole)
{
    int level = 7;
    SaveSession game(_folder.Path);
    game.Groups[0]->RegisterSynchronizable("Soft", MakeCounter(_coins));
    game.Groups[1]->RegisterSynchronizable("Level", MakeCounter(level));
    game.Start();
    game.Manager->Save();
    std::filesystem::remove_all(_folder.Path);
    _coins = 1;
    // Only the coins have changed. A save that wrote nothing but changes would leave location.json
    // and version.json missing.
    game.Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":1}})");
    EXPECT_EQ(ReadCompact("location.json"), R"({"Level":{"count":7}})") << "which has not changed";
    EXPECT_TRUE(_files.Exists("version.json"));
    _log.Take();
}

TEST_F(SaveManagerTest, AnOlderGameKeepsWhatANewerOneHasSaved)
{
    _files.Write("version.json", R"({"version":"1.0.0"})");
    _files.Write("global.json", R"({"Garden":{"roses":[3,null]},"Soft":{"count":7}})");
    // Loads and saves at once. No object is registered for Garden, so its node is carried over
    // unread and written behind the known ones.
    StartWithCoins();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":7},"Garden":{"roses":[3,null]}})");
}

TEST_F(SaveManagerTest, ADamagedSaveIsKeptAndThePreviousOneLoaded)
{
    _coins = 2;
    const auto game = StartWithCoins();
    game->Manager->Save();
    const std::string good = _files.Read("global.json");
    std::vector<std::string> damaged;
    // For each byte there is one text cut off before it and eight with a single bit of it flipped,
    // nine in all.
    for (size_t i = 0; i < good.size(); ++i) {
        damaged.push_back(good.substr(0, i));
        for (int bit = 1; bit < 256; bit *= 2) {
            damaged.push_back(good);
            damaged.back()[i] ^= char(bit);
        }
    }
    int found = 0;
    for (const std::string& bytes : damaged) {
        // Frees the number, so that the next damaged file is again kept under 1.
        std::filesystem::remove(_folder.Path / "global.json.damaged-1");
        Put("global.json.old", R"({"Soft":{"count":77}})");
        Put("global.json", bytes);
        const auto root = game->Manager->LoadTree(SaveGroupKind::Global);
        ASSERT_TRUE(root) << bytes;
        // Some changes still give a readable file, such as the count 2 turning into 3 when its
        // lowest bit flips. Those load as they are and are not counted.
        if (!_files.Exists("global.json.damaged-1"))
            continue;
        ++found;
        EXPECT_EQ(_files.Read("global.json.damaged-1"), bytes);
        EXPECT_EQ(root->GetDictionary("Soft").GetValue<int>("count"), 77) << bytes;
        EXPECT_THAT(_log.Take(), ElementsAre(StartsWith("The save file global.json is damaged: "))) << bytes;
    }
    EXPECT_GT(found, int(damaged.size()) / 2);
}

TEST_F(SaveManagerTest, WithoutAnyReadableSaveTheGameStartsAfresh)
{
    Put("version.json", R"({"version":"1.0.0"})");
    Put("global.json", "{\"Soft\":");
    // Valid JSON, but not a dictionary, so it is as useless for a save as the cut text above.
    Put("global.json.old", "[]");
    const auto soft = MakeCounter(_coins);
    SaveSession game(_folder.Path);
    game.Groups[0]->RegisterSynchronizable("Soft", soft);
    game.Start();
    EXPECT_EQ(soft->InitializedCount, 1);
    game.Manager->Save();
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":0}})");
    EXPECT_EQ(_files.Read("global.json.damaged-1"), "{\"Soft\":");
    EXPECT_EQ(_files.Read("global.json.damaged-2"), "[]");
    EXPECT_EQ(_log.Take().size(), 2u);
}

/// The game that runs still has what was in the old ones.
TEST_F(SaveManagerTest, FilesThatWereImportedOrClearedStaySo)
{
    Engine::ZipArchive imported;
    imported.Write("global.json", R"({"Soft":{"count":7}})");
    {
        const auto game = StartWithCoins();
        game->Manager->ImportFiles(imported);
        // The running game still has its own count. Saving it must not replace the imported 7,
        // which the next start has to find.
        _coins = 1;
        game->Manager->Save();
    }
    {
        const auto game = StartWithCoins();
        EXPECT_EQ(_coins, 7);
        ++_coins;
        for (int i = 0; i < 30; ++i)
            game->World.Frame(); // it has handed over the change, and may be writing
        // Has to win both over a write that is under way and over the save at the end of the
        // session, so the file is looked for only after the scope.
        game->Manager->ClearData();
    }
    EXPECT_FALSE(_files.Exists("global.json"));
}

TEST_F(SaveManagerTest, ImportsOnlyFilesThatCanBeRead)
{
    const auto game = StartWithCoins();
    game->Manager->Save();
    Engine::ZipArchive exported;
    // The kinds given here are left out of the archive.
    game->Manager->ExportFiles(exported, { SaveGroupKind::Version });
    EXPECT_FALSE(exported.Exists("version.json"));
    // The broken file is skipped with one message and leaves the existing one as it was; the
    // readable one beside it is still taken over.
    exported.Write("global.json", "{");
    exported.Write("location.json", R"({"a":1})");
    game->Manager->ImportFiles(exported);
    EXPECT_EQ(ReadCompact("global.json"), R"({"Soft":{"count":0}})");
    EXPECT_EQ(ReadCompact("location.json"), R"({"a":1})");
    EXPECT_EQ(_log.Take().size(), 1u);
}

}
