/*
 * Checks what the game does when the pack of a later chapter is absent, arrives during play,
 * disappears or is replaced by a corrected one. The fixture puts the packs on a local web server
 * and leaves the game without them. Tests then ask the downloader for a chapter, follow its record
 * from state to state, and restart the game to see which packs it takes up. The server answers
 * only after a test has called Start on it.
 */
#include "game/progression/content/ProgressionChaptersDownloader.h"

#include "engine/content/PackMaker.h"
#include "engine/content/Packs.h"
#include "engine/platform/WebServer.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/progression/quests/QuestManager.h"
#include "support/GameTest.h"

#include <fstream>

#include <unistd.h>

namespace Morvane::Game {

using State = IProgressionChaptersDownloader::ChapterState;

/// The game begins without packs, which lie on a server.
class PacksOnServer {
protected:
    PacksOnServer()
    {
        // The address still names the folder of the built packs here, so the files must be read
        // before SetAddress replaces it below.
        const std::filesystem::path built = Engine::Packs::GetAddress().GetText();
        for (const std::string name : { "packs.json", "yellow-boot.zip" }) {
            std::ifstream file(built / name, std::ios::binary);
            // Reads the whole file as raw bytes. The stream is opened as binary because a zip must
            // not be changed on its way.
            Server.Files[name] = { std::istreambuf_iterator<char>(file), {} };
        }
        Engine::Packs::Use({});
        Engine::Packs::SetAddress(Server.GetAddress());
    }
    ~PacksOnServer()
    {
        Engine::Packs::SetAddress("");
        // The folders in use are static state that outlives this fixture, so the next test would
        // otherwise begin without packs.
        Engine::Packs::Use(_used);
    }

    WebServer Server;

private:
    // Initialized before the body of the constructor runs, so it still gets the folders that
    // Use({}) is about to drop.
    const std::vector<std::filesystem::path> _used = Engine::Packs::GetFolders();
};

// The order of the bases matters: PacksOnServer is built first, so the packs are gone before
// GameTest is set up, and they come back only after GameTest has been destroyed.
class ProgressionChaptersDownloaderTest : public PacksOnServer, public GameTest {
protected:
    // "yellow-boot" gives "progression/yellow-boot/chapter". This loads even while the chapter's
    // pack is absent, and the tests need it to ask for the download.
    static Engine::AssetRef<ProgressionChapterData> FindChapter(const std::string& name)
    {
        return Engine::AssetStore::Current().Load<ProgressionChapterData>("progression/" + name + "/chapter");
    }
    static std::string GetCurrentChapter()
    {
        return Find<ProgressionManager>("scenes/global")->GetCurrentChapterData()->GetPath();
    }
    static IProgressionChaptersDownloader& GetDownloader()
    {
        return *Find<IProgressionChaptersDownloader>("scenes/global");
    }
    const IProgressionChaptersDownloader::ChapterData& GetRecord()
    {
        return GetDownloader().GetChapterData(FindChapter("yellow-boot"));
    }
    /// One of the chapter that comes later.
    static Engine::Ref<Quest> GetWish()
    {
        return Find<QuestManager>("scenes/global")
            ->GetQuest(Engine::AssetStore::Current().Load<QuestAsset>("progression/yellow-boot/garden-house/basket"));
    }
    void Visit(const std::string& name)
    {
        // The change may be refused, as it is for a chapter whose pack isn't there, so callers
        // check GetCurrentChapter afterwards.
        Find<ProgressionManager>("scenes/global")->ChangeChapter(FindChapter(name)->GetChapterId());
        Run(Seconds(6));
    }

    /// Servers keep their own time.
    template <class Condition>
    void Await(const Condition& condition)
    {
        // Gives up after 5000 frames with a pause of a millisecond each, which is at least five
        // seconds of real time. The condition is then tested once more, so a server that stays
        // silent fails the test instead of hanging it.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            RunFrame();
            usleep(1000);
        }
        EXPECT_TRUE(condition());
    }
    /// As after an hour, with the packs that have come.
    void StartLater()
    {
        // The order counts: the folders in use are dropped, packs that wait for the next start are
        // installed, the installed ones are taken up, and only then does the game start again.
        Engine::Packs::Use({});
        Engine::Packs::Install();
        Engine::Packs::UseInstalled();
        StartAgain();
    }
};

TEST_F(ProgressionChaptersDownloaderTest, ItsCardHasNoStoryToShowUntilThen)
{
    CloseWishes();
    Open("home-chapters");
    Run(Seconds(1));
    Tap("popups/home-chapters", "Panel/Content/Cards/YellowBoot/Place");
    EXPECT_EQ(Find<Core::PopupSystem>("scenes/home")->GetCurrentPopup()->GetObject().GetScene()->GetPath(),
        "popups/home-chapters");
}

TEST_F(ProgressionChaptersDownloaderTest, WhoWantsToGoOnIsShownWhereItCanBeLoaded)
{
    const auto progression = Find<ProgressionManager>("scenes/home");
    progression->GetProgressionChapterState(*FindChapter("new-friend")->GetChapterId()).CurrentEpisodeId =
        Engine::AssetStore::Current().Load<ProgressionEpisodeId>("progression/new-friend/every-day/id")->GetGuid();
    // The next chapter is unlocked but its pack is absent, so the way onward has to lead to the
    // popup with the chapters.
    progression->GetProgressionChapterState(*FindChapter("yellow-boot")->GetChapterId()).IsLocked = false;
    StartAgain();
    Open("home-quests");
    Tap("popups/home-quests", "Panel/Content/Nothing/Note/Elsewhere/Onward");
    EXPECT_TRUE(IsOpen("home-chapters"));
}

TEST_F(ProgressionChaptersDownloaderTest, AChapterComesWhileTheGameIsPlayed)
{
    const auto chapter = FindChapter("yellow-boot");
    EXPECT_EQ(GetCurrentChapter(), "progression/new-friend/chapter");
    EXPECT_EQ(GetDownloader().GetChapterData(FindChapter("new-friend")).State, State::Downloaded);
    Visit("yellow-boot");
    EXPECT_EQ(GetCurrentChapter(), "progression/new-friend/chapter") << "it isn't there yet";

    // Nobody answers.
    GetDownloader().Download(chapter);
    // Without a server the download still counts as in progress at once. Stopping it must lead
    // back to a state from which it can be asked for again.
    EXPECT_EQ(GetRecord().State, State::InProgress);
    GetDownloader().Stop(chapter);
    EXPECT_EQ(GetRecord().State, State::NotDownloaded);
    EXPECT_TRUE(GetDownloader().NeedDownload(chapter));

    Server.Start();
    // The listener fills this list by reference, so the list is declared first and outlives the
    // subscription.
    std::vector<float> progress;
    const auto updates = GetDownloader().Updated.Add(
        [&](const IProgressionChaptersDownloader::ChapterData& record) { progress.push_back(record.Progress); });
    // 200 milliseconds for each block keep the download busy while the level opens. Setting it to
    // 0 later lets the rest come quickly.
    Server.MillisecondsForEachBlock = 200;
    GetDownloader().Download(chapter);
    OpenLevel();
    EXPECT_EQ(GetRecord().State, State::InProgress) << "it goes on while a level is played";
    Server.MillisecondsForEachBlock = 0;
    Await([&] { return GetRecord().State != State::InProgress; });
    GoHome();
    EXPECT_EQ(GetRecord().State, State::Downloaded);
    EXPECT_EQ(GetRecord().Size, int64_t(Server.Files["yellow-boot.zip"].size()));
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_EQ(progress.back(), 1);

    Visit("yellow-boot");
    EXPECT_EQ(GetCurrentChapter(), "progression/yellow-boot/chapter");
    EXPECT_EQ(GetRecord().State, State::Downloaded);

    // The player comes back: with the pack, without it, and with it again.
    GetWish()->SetState(Quest::QuestState::Finished);
    StartLater();
    EXPECT_EQ(GetCurrentChapter(), "progression/yellow-boot/chapter");
    const auto packs = Engine::Packs::GetStore().GetFolder();
    // Moving the folder away makes the pack disappear between two starts. The game must fall back
    // to the first chapter, and the quest finished above must survive that start although its
    // chapter is absent.
    std::filesystem::rename(packs, Saves.Path / "elsewhere");
    StartLater();
    EXPECT_EQ(GetCurrentChapter(), "progression/new-friend/chapter");
    EXPECT_EQ(GetRecord().State, State::None);
    std::filesystem::rename(Saves.Path / "elsewhere", packs);
    StartLater();
    EXPECT_EQ(GetWish()->GetState(), Quest::QuestState::Finished);
}

TEST_F(ProgressionChaptersDownloaderTest, ACorrectedPackTakesItsPlaceAtTheNextStart)
{
    // Both packs have the same name and differ only in the "guid", so the store has to tell them
    // apart by their info.
    PackMaker first("snail"), corrected("snail");
    first.Add("progression/snail/id.json", R"({ "type": "ProgressionChapterId" })");
    corrected.Add("progression/snail/id.json", R"({ "type": "ProgressionChapterId", "guid": "1" })");
    const auto zip = Saves.Path / "snail.zip";
    // The stream is a temporary, so it is flushed and closed at the end of this statement, before
    // Install reads the file.
    std::ofstream(zip) << first.GetZip();
    const auto store = Engine::Packs::GetStore();
    store.Install(first.GetInfo(), zip);
    Server.Files = corrected.GetFiles();
    Server.Start();
    StartLater();
    // The corrected pack waits in the store of the next start while the first stays in use. Only
    // the second StartLater puts it in place.
    Await([&] { return Engine::Packs::GetStoreOfNext().Has(corrected.GetInfo()); });
    EXPECT_TRUE(store.Has(first.GetInfo())) << "the game uses it";
    StartLater();
    EXPECT_TRUE(store.Has(corrected.GetInfo()));
}

}
