/*
 * Downloads and installs packs from a small web server or a folder, and breaks the transfer, the
 * files, the disk and the process on the way. The fixture offers a freshly made pack, and Download
 * waits for the end and returns the error text, empty on success. What has arrived is kept in a
 * part file in the store, then unpacked in a folder of its own, and counts as a pack only when it
 * is complete. After a failure the tests look for packs and leftovers in the store, and after a
 * success ExpectWholePack does so.
 */
#include "engine/content/PackDownload.h"

#include "engine/Error.h"
#include "engine/content/PackMaker.h"
#include "engine/platform/WebServer.h"
#include "support/FailingFileSystem.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <csignal>
#include <fstream>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace Morvane::Engine {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

    /// Hardly packed at all, so that it comes in many blocks.
    std::string MakeNoise(size_t size)
    {
        // The fixed seed gives the same bytes in each call. GetPart makes the pack anew to learn
        // its digest, and with other noise it would look for the wrong file.
        std::mt19937 random(7);
        std::string noise(size, '\0');
        std::ranges::generate(noise, [&] { return char(random()); });
        return noise;
    }

    PackMaker MakePack()
    {
        PackMaker pack("garden");
        pack.Add("progression/garden/id.json", R"({ "type": "ProgressionChapterId" })");
        pack.Add("sounds/bark.wav", MakeNoise(900'000));
        return pack;
    }

}

class PackDownloadTest : public testing::Test {
protected:
    PackDownloadTest()
    {
        Server.Files = MakePack().GetFiles();
        // Short, so that a transfer that has gone silent fails soon. The value is shared by the
        // transfers, so the destructor puts it back.
        Transfer::LongestSilence = std::chrono::milliseconds(400);
    }
    ~PackDownloadTest() override { Transfer::LongestSilence = _longestSilence; }

    /// Gives what has gone wrong.
    std::string Download(const std::string& address)
    {
        const PackDownload download(PackAddress(address), "garden", Store);
        while (!download.IsFinished())
            usleep(1000);
        Problem = download.GetProblem();
        return download.GetError();
    }
    std::string Download() { return Download(Server.GetAddress()); }

    // The digest in the name ties a part to one exact pack. Here it is that of MakePack, whatever
    // the server offers at the time.
    std::filesystem::path GetPart() const
    {
        return Store.GetFolder() / ("garden." + MakePack().GetInfo().Digest + ".part");
    }
    std::vector<std::string> ListStore() const
    {
        std::vector<std::string> names;
        // A store that has received nothing may have no folder yet, and listing that would throw.
        if (std::filesystem::exists(Store.GetFolder()))
            for (const auto& file : std::filesystem::directory_iterator(Store.GetFolder()))
                names.push_back(file.path().filename());
        return names;
    }
    void ExpectWholePack() const
    {
        EXPECT_THAT(Store.FindPacks(), ElementsAre(Store.GetFolder() / "garden"));
        EXPECT_THAT(ListStore(), ElementsAre("garden")) << "nothing is left over";
        EXPECT_EQ(std::filesystem::file_size(Store.GetFolder() / "garden/sounds/bark.wav"), 900'000u);
    }

    PackProblem Problem = PackProblem::None; ///< of the last download
    TemporaryFolder Folder;
    // Built from the path of Folder, so it must stay declared below it.
    PackStore Store { Folder.Path / "packs" };
    WebServer Server;

private:
    // Members are initialised before the constructor's body runs, so this still gets the old
    // value.
    const std::chrono::milliseconds _longestSilence = Transfer::LongestSilence;
};

TEST_F(PackDownloadTest, GoesOnFromWhereItWasCutOff)
{
    Server.Start();
    for (const bool hangsUp : { true, false }) {
        Server.HangsUp = hangsUp;
        // Each round may add 300'000 bytes, so both together leave 600'000 in the part.
        Server.Longest = 300'000;
        EXPECT_NE(Download(), "");
        EXPECT_THAT(Store.FindPacks(), IsEmpty());
    }
    // This failure must not cost what has arrived: the last download still starts at 600'000.
    Server.Moved = "garden.zip";
    EXPECT_NE(Download(), "");
    Server.Moved = "";
    Server.Longest = 1 << 30;
    EXPECT_EQ(Download(), "");
    EXPECT_EQ(Server.LastStart, 600'000u);
    ExpectWholePack();
}

TEST_F(PackDownloadTest, BeginsAnewWhereNothingElseIsPossible)
{
    Server.Start();
    Server.Longest = 300'000;
    EXPECT_NE(Download(), "");
    Server.Longest = 1 << 30;
    // Without ranges the server sends the file from its beginning, so the 300'000 bytes at hand
    // have to be replaced and not added to.
    Server.KnowsRanges = false;
    EXPECT_EQ(Download(), "");
    ExpectWholePack();
}

TEST_F(PackDownloadTest, AFolderIsAnAddressToo)
{
    // Blanks and umlauts have to survive being used as an address. The server isn't started here.
    const auto from = Folder.Path / "on a ümläut";
    std::filesystem::create_directories(from);
    for (const auto& [name, content] : Server.Files)
        std::ofstream(from / name) << content;
    EXPECT_EQ(Download(from), "");
    ExpectWholePack();
    EXPECT_NE(Download(Folder.Path / "nowhere"), "");
}

TEST_F(PackDownloadTest, WhatIsNotThePackIsNeverKept)
{
    const auto zip = Server.Files["garden.zip"];
    const auto list = Server.Files["packs.json"];
    // The list describes one content and the zip holds the other, so the two can contradict each
    // other. A good file stands before the bad one, and the pack is refused all the same.
    const auto makeBad = [](const std::string& path, const std::string& listed, const std::string& content) {
        PackMaker pack("garden");
        pack.Add("good.json", "{}");
        pack.Add(path, listed, content);
        return pack.GetFiles();
    };
    // "another file" is as long as the zip, and "another content" has the three characters that
    // are listed, so the size alone doesn't give them away.
    const std::map<std::string, std::map<std::string, std::string>> cases {
        { "a page in its place", { { "packs.json", list }, { "garden.zip", "<html>Please log in</html>" } } },
        { "a longer file", { { "packs.json", list }, { "garden.zip", zip + "more" } } },
        { "another file", { { "packs.json", list }, { "garden.zip", std::string(zip.size(), 'x') } } },
        { "a page as list", { { "packs.json", "<html>" }, { "garden.zip", zip } } },
        { "no zip", { { "packs.json", list } } },
        { "another content", makeBad("a.json", "{ }", "[ ]") },
        { "another size", makeBad("a.json", "{ }", "{   }") },
        { "a way out", makeBad("../evil.json", "{}", "{}") },
        { "a place of its own", makeBad("/tmp/evil.json", "{}", "{}") },
        { "a program", makeBad("run.sh", "#", "#") },
        { "a hidden file", makeBad("a/.b/c.json", "{}", "{}") },
        { "a deep file", makeBad("1/2/3/4/5/6/7/8/9/10/11/12/13/a.json", "{}", "{}") },
    };
    Server.Start();
    for (const auto& [name, files] : cases) {
        Server.Files = files;
        EXPECT_NE(Download(), "") << name;
        // The page is shorter than the zip, so it looks like a transfer that broke off.
        const bool isCutOff = name == "no zip" || name == "a page in its place";
        EXPECT_EQ(Problem, isCutOff ? PackProblem::Connection : PackProblem::WrongFile) << name;
        EXPECT_THAT(Store.FindPacks(), IsEmpty()) << name;
        EXPECT_FALSE(std::filesystem::exists(Folder.Path / "evil.json")) << name;
        // Several cases share the same list and so the same part, and one must not go on with what
        // another has left.
        std::filesystem::remove_all(Store.GetFolder());
    }
}

TEST_F(PackDownloadTest, AFullDiskLeavesNothingHalfMade)
{
    Server.Start();
    const auto part = GetPart();
    bool hasFailed = true;
    // The disk fails from a given call on, the 1st, the 4th, the 7th and so forth, until a
    // download gets by without reaching that call. So the failure falls into many different steps.
    for (int call = 1; hasFailed; call += 3) {
        FailingFileSystem disk(call, FailingFileSystem::Failure::FromThenOn);
        const auto error = Download();
        hasFailed = disk.HasFailed();
        EXPECT_EQ(error.empty(), !hasFailed);
        EXPECT_EQ(Problem, hasFailed ? PackProblem::Disk : PackProblem::None);
        EXPECT_EQ(Store.FindPacks().empty(), hasFailed);
        // A zip that has arrived whole may stay for the next try, but an incomplete one is
        // emptied.
        if (std::filesystem::exists(part) && std::filesystem::file_size(part) < Server.Files["garden.zip"].size())
            EXPECT_EQ(std::filesystem::file_size(part), 0u) << "the saves need the room";
    }
    ExpectWholePack();
}

TEST_F(PackDownloadTest, ANewerPackTakesThePlaceOfTheOldOne)
{
    Server.Start();
    EXPECT_EQ(Download(), "");
    PackMaker next("garden");
    next.Add("new.json", "{}");
    Server.Files = next.GetFiles();
    EXPECT_FALSE(Store.Has(next.GetInfo()));
    // Still the part of the old pack, since GetPart goes by MakePack and not by what the server
    // has now.
    std::ofstream(GetPart()) << "cut off";
    EXPECT_EQ(Download(), "");
    EXPECT_THAT(ListStore(), ElementsAre("garden")) << "nobody will go on with the old one";
    EXPECT_TRUE(Store.Has(next.GetInfo()));
    EXPECT_THAT(ListStore(), ElementsAre("garden"));
    // The new pack has no such folder, so the old one was replaced and not merged with it.
    EXPECT_FALSE(std::filesystem::exists(Store.GetFolder() / "garden/sounds"));
}

TEST_F(PackDownloadTest, ADamagedPackIsInstalledAnew)
{
    const auto from = Folder.Path / "from";
    std::filesystem::create_directories(from);
    for (const auto& [name, content] : Server.Files)
        std::ofstream(from / name) << content;
    const auto pack = Store.GetFolder() / "garden";
    EXPECT_THAT(Store.InstallAll(from), IsEmpty());
    std::filesystem::remove(pack / "progression/garden/id.json");
    EXPECT_THAT(Store.RemoveDamaged(), ElementsAre("garden"));
    EXPECT_THAT(Store.InstallAll(from), IsEmpty());
    // As long as the real file, so only its content shows the damage.
    std::ofstream(pack / "sounds/bark.wav") << std::string(900'000, '\0');
    EXPECT_THAT(Store.RemoveDamaged(), ElementsAre("garden")) << "its size is right";
    EXPECT_THAT(Store.InstallAll(from), IsEmpty());
    EXPECT_THAT(Store.RemoveDamaged(), IsEmpty());
    EXPECT_THAT(Store.FindPacks(), ElementsAre(pack));
}

TEST_F(PackDownloadTest, WhatIsBeingUnpackedIsNoPackYetAndStaysUntilTheNextStart)
{
    std::filesystem::create_directories(Store.GetFolder() / ".unpacking-garden/sounds");
    EXPECT_THAT(Store.FindPacks(), IsEmpty());
    EXPECT_THAT(ListStore(), ElementsAre(".unpacking-garden"));
    // Clears the remains away but doesn't name them, as they never were a pack.
    EXPECT_THAT(Store.RemoveDamaged(), IsEmpty());
    EXPECT_THAT(ListStore(), IsEmpty());
}

TEST_F(PackDownloadTest, KilledFiftyTimesItEndsInAWholePack)
{
    // Slows the transfer down, so that kills can fall into the middle of it.
    Server.MillisecondsForEachBlock = 3;
    const pid_t server = fork(); // a process of its own, since the game's must have one thread when it forks
    if (server == 0)
        Server.Run();
    const auto part = GetPart();
    std::mt19937 random(5);
    uintmax_t present = 0;
    uint32_t longestLife = 15'000; // microseconds; on a slow machine it takes more until something has come
    for (int i = 0; i < 50; ++i) {
        const pid_t game = fork();
        // Ends the child without running destructors, since the fixture and its folder still
        // belong to the parent.
        if (game == 0)
            _exit(Download().empty() ? 0 : 1);
        usleep(random() % longestLife);
        kill(game, SIGKILL);
        // Waits until the process is really gone, so that it can't write any more while the part
        // is measured.
        waitpid(game, nullptr, 0);
        std::error_code error;
        const auto size = std::filesystem::file_size(part, error);
        // Compared only while there is no pack, since installing it removes the part. With 65'000
        // bytes after one kill, 40'000 after the next would fail here.
        if (Store.FindPacks().empty() && !error)
            EXPECT_GE(size, std::exchange(present, size)) << "what has come stays";
        if (present == 0)
            longestLife += 10'000;
    }
    // Otherwise no kill would have left anything to go on from, and the loop would have shown
    // nothing.
    EXPECT_GT(present, 0u);
    EXPECT_EQ(Download(), "");
    ExpectWholePack();
    // The server is a separate process and has to be ended by hand. An ASSERT further up would
    // return before this and leave it running.
    kill(server, SIGKILL);
    waitpid(server, nullptr, 0);
}

}
