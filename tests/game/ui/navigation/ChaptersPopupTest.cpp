/*
 * Reads the cards of the chapters popup and of the story popup behind them by looking at which of
 * their parts are active. Progress is set directly on quests, chapters and episodes rather than
 * played. For missing content, a downloader controlled by the test takes the place of the scene's
 * own and reports progress and failure on demand. The popups have to be open while their parts are
 * read.
 */
#include "engine/graphics/TextLabel.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/progression/quests/QuestManager.h"
#include "support/GameTest.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

using testing::ElementsAre;

class ChaptersPopupTest : public GameTest {
protected:
    /// Content that comes when the test says so.
    class Downloads final : public Engine::Object, public IProgressionChaptersDownloader {
    public:
        const ChapterData& GetChapterData(const Engine::AssetRef<ProgressionChapterData>& chapter) override
        {
            // Any other chapter counts as fully downloaded, so the yellow boot is the one whose
            // state a test can change.
            static const ChapterData Here { nullptr, ChapterState::Downloaded, 1, 0 };
            return chapter->GetPath() == "progression/yellow-boot/chapter" ? Boot : Here;
        }
        bool NeedDownload(const Engine::AssetRef<ProgressionChapterData>&) override
        {
            // The comparison relies on the order of the enum: states that stand before InProgress
            // still need the download.
            return Boot.State < ChapterState::InProgress;
        }
        void Download(const Engine::AssetRef<ProgressionChapterData>& chapter) override
        {
            // The whole record is replaced, so a problem left from an earlier failure doesn't
            // survive a new try. Like Stop, this raises no event: after a tap the card has to read
            // the new state by itself.
            Boot = { chapter, ChapterState::InProgress, 0, 8'000'000 };
        }
        void Stop(const Engine::AssetRef<ProgressionChapterData>&) override
        {
            Boot.State = ChapterState::NotDownloaded;
        }

        void Fail(Engine::PackProblem problem)
        {
            // The problem is set before Follow raises the event, so whoever listens finds it
            // together with the state.
            Boot.Problem = problem;
            Follow(ChapterState::NotDownloaded, 0);
        }
        void Follow(ChapterState state, float progress)
        {
            Boot.State = state;
            Boot.Progress = progress;
            // The event comes last, when state and progress are both in place.
            Updated.Raise(Boot);
        }

        // The last number is the size in bytes, which the card shows as "8.0 MB".
        ChapterData Boot { nullptr, ChapterState::None, 0, 8'000'000 };
    };

    ChaptersPopupTest() { CloseWishes(); }

    // In this class it hides the fixture's Open that takes the name of a popup.
    void Open() { Tap("scenes/home", "Screen/Ways/Buttons/Tale"); }
    void Close() { Tap("popups/home-chapters", "Panel/Close"); }
    const Engine::SceneObject& GetCard(const std::string& chapter)
    {
        // The card is looked up anew on each call, since closing and opening the popup may replace
        // it. The popup must be open.
        return *World->FindSceneByPath("popups/home-chapters")
                    ->GetRoots()
                    .back()
                    ->FindChild("Panel/Content/Cards/" + chapter);
    }
    /// The last line of the card, which tells its state.
    std::string GetWay(const std::string& chapter)
    {
        // The names of active parts are joined, so a card in two states at once would give
        // something like "HereVisit" and fail.
        std::string shown;
        for (const char* part : { "Here", "Visit", "Closed", "Download", "Loading", "Again" })
            if (GetCard(chapter).FindChild(part)->IsActive())
                shown += part;
        return shown;
    }
    std::string GetText(const std::string& chapter, const std::string& part)
    {
        return GetCard(chapter).FindChild(part)->Get<Engine::TextLabel>()->GetText();
    }
    static void Unlock()
    {
        const auto id = Engine::AssetStore::Current().Load<ProgressionChapterId>("progression/yellow-boot/id");
        // The chapter is opened directly in its state, without finishing the wishes that lead
        // there.
        Find<ProgressionManager>("scenes/home")->GetProgressionChapterState(*id).IsLocked = false;
    }
    /// What each part of the kitten's chapter shows.
    std::vector<std::string> ReadEpisodes()
    {
        // Each reading opens the popups afresh and closes them again, the story first, so changes
        // made between two readings are picked up and no popup is left over.
        Open();
        Tap("popups/home-chapters", "Panel/Content/Cards/NewFriend/Place");
        const auto* content =
            World->FindSceneByPath("popups/home-story-new-friend")->GetRoots().back()->FindChild("Panel/Content");
        std::vector<std::string> parts;
        for (const char* part : { "Arrival", "CheckUp", "Friends", "AtHome" }) {
            std::string shown;
            for (const char* mark : { "Locked", "Here", "Done" })
                if (content->FindChild(part)->FindChild(mark)->IsActive())
                    shown += mark;
            parts.push_back(shown);
        }
        Tap("popups/home-story-new-friend", "Panel/Close");
        Close();
        return parts;
    }
};

TEST_F(ChaptersPopupTest, TellsHowFarThePlayerIsWithEachPet)
{
    // The quest with the biscuits is spared, which leaves 11 of 12 done and one wish before the
    // next chapter.
    for (const auto& quest : Find<QuestManager>("scenes/home")->GetQuests())
        if (const auto path = quest->GetAsset()->GetPath();
            path.starts_with("progression/new-friend") && !path.ends_with("biscuits"))
            quest->SetState(Quest::QuestState::Finished);
    Open();
    EXPECT_EQ(GetWay("NewFriend"), "Here");
    EXPECT_EQ(GetText("NewFriend", "Progress/Count"), "11/12");
    EXPECT_EQ(GetWay("YellowBoot"), "Closed");
    EXPECT_EQ(GetText("YellowBoot", "Closed/Text"), "1 wish to go");
    Close();

    Unlock();
    Open();
    EXPECT_EQ(GetWay("YellowBoot"), "Visit");
    Tap("popups/home-chapters", "Panel/Content/Cards/YellowBoot/Visit");
    // The visit changes the place, and the time lets it come up. Afterwards "Here" and "Visit"
    // have changed cards.
    Run(Seconds(8));
    CloseWishes();
    Open();
    EXPECT_EQ(GetWay("YellowBoot"), "Here");
    EXPECT_EQ(GetWay("NewFriend"), "Visit");
}

TEST_F(ChaptersPopupTest, AChapterWhoseContentIsMissingCanBeLoaded)
{
    using enum IProgressionChaptersDownloader::ChapterState;
    const auto downloads = std::make_shared<Downloads>();
    // The downloader is bound before the popup opens, so that the cards get this one. The
    // container is given a reference, and the shared pointer above keeps the object alive until
    // the test ends.
    Core::ProjectContext::GetInstance()
        .GetSceneContext("scenes/home")
        .GetContainer()
        .Bind<IProgressionChaptersDownloader>(*downloads);
    Unlock();
    Open();
    EXPECT_EQ(GetWay("YellowBoot"), "Download");
    EXPECT_EQ(GetText("YellowBoot", "Download/Size"), "8.0 MB");
    Tap("popups/home-chapters", "Panel/Content/Cards/YellowBoot/Download");
    // Half of 8,000,000 bytes gives the "4.0" in the text below.
    downloads->Follow(InProgress, 0.5f);
    EXPECT_EQ(GetWay("YellowBoot"), "Loading");
    EXPECT_EQ(GetText("YellowBoot", "Loading/Bar/Count"), "4.0 / 8.0 MB");

    // Neither this tap nor the next is followed by an event from the test, so the card has to
    // change on its own.
    Tap("popups/home-chapters", "Panel/Content/Cards/YellowBoot/Loading/Stop");
    EXPECT_EQ(GetWay("YellowBoot"), "Again");
    Tap("popups/home-chapters", "Panel/Content/Cards/YellowBoot/Again");
    EXPECT_EQ(GetWay("YellowBoot"), "Loading");
    // A map goes through its keys in the order of the enum, not as written here. The order doesn't
    // matter, as each failure leads back to "Again" and differs in its message.
    for (const auto& [problem, text] : std::map<Engine::PackProblem, const char*> {
             { Engine::PackProblem::Connection, "NoConnection" },
             { Engine::PackProblem::Disk, "NoRoom" },
             { Engine::PackProblem::WrongFile, "Damaged" },
         }) {
        downloads->Fail(problem);
        EXPECT_EQ(GetWay("YellowBoot"), "Again");
        EXPECT_TRUE(GetCard("YellowBoot").FindChild(text)->IsActive()) << text;
    }
    downloads->Follow(Downloaded, 1);
    EXPECT_EQ(GetWay("YellowBoot"), "Visit");
}

TEST_F(ChaptersPopupTest, ThePictureOfAChapterLeadsToItsParts)
{
    EXPECT_THAT(ReadEpisodes(), ElementsAre("Here", "Locked", "Locked", "Locked"));
    // An episode has no mark of its own for being done: it counts as done as soon as the one after
    // it is unlocked.
    const auto reach = [](const char* episode) {
        const auto id = Engine::AssetStore::Current().Load<ProgressionEpisodeId>(episode);
        Find<ProgressionManager>("scenes/home")->GetProgressionEpisodeState(*id).IsLocked = false;
    };
    // Opening the second and third parts makes the first two "Done" and the third "Here".
    reach("progression/new-friend/check-up/id");
    reach("progression/new-friend/friends/id");
    EXPECT_THAT(ReadEpisodes(), ElementsAre("Done", "Done", "Here", "Locked"));
    reach("progression/new-friend/at-home/id");
    // This episode has no part in the popup, but unlocking it is what turns the fourth part from
    // "Here" to "Done".
    reach("progression/new-friend/every-day/id");
    EXPECT_THAT(ReadEpisodes(), ElementsAre("Done", "Done", "Done", "Done"));
}

}
