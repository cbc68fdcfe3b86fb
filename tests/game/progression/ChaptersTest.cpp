/*
 * Follows the player from the kitten's chapter to the puppy's and back. ProgressionManager does
 * the changing, and the pet's object name and the path of the episode tell where the player has
 * arrived. SetKittenDone writes the saved state directly, so it shows its effect after the next
 * start, and Listen taps through the story until the loading scene appears. Changes of chapter
 * take several seconds, and a look taken too early would still find the old pet.
 */
#include "core/app/screens/LoadingProgressBar.h"
#include "engine/graphics/Display.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/ui/popups/InputStringPetPopup.h"
#include "support/GameTest.h"

#include <map>

namespace Morvane::Game {

/// From one pet to the other, and back.
class ChaptersTest : public GameTest {
protected:
    template <class T>
    static Engine::AssetRef<T> Load(const std::string& path)
    {
        return Engine::AssetStore::Current().Load<T>("progression/" + path);
    }
    static std::string GetPet() { return Find<PetManager>("scenes/home")->GetCurrentPet()->GetObject().GetName(); }
    static std::string GetEpisode()
    {
        return Find<ProgressionManager>("scenes/home")->GetCurrentEpisodeData()->GetPath();
    }

    /// What a player has saved who has fulfilled all wishes of the kitten.
    static void SetKittenDone()
    {
        // The state keeps the episode by its GUID, not by its path, so the id asset is loaded to
        // get it.
        Find<ProgressionManager>("scenes/home")
            ->GetProgressionChapterState(*Load<ProgressionChapterId>("new-friend/id"))
            .CurrentEpisodeId = Load<ProgressionEpisodeId>("new-friend/every-day/id")->GetGuid();
    }
    /// To the end of what is being told.
    void Listen()
    {
        auto& pointers = World->GetSystem<Engine::Pointers>();
        // Taps the middle of the screen until the loader is there. Sixty rounds are the limit, so
        // a story that never ends fails the checks afterwards instead of hanging the test.
        for (int i = 0; i < 60 && !World->FindSceneByPath("scenes/chapters-loader"); ++i) {
            pointers.Press(0, Engine::Vector2(Engine::Display::GetSize()) / 2);
            RunFrame();
            pointers.Release(0, Engine::Vector2(Engine::Display::GetSize()) / 2);
            Run(Seconds(0.3f));
        }
        Run(Seconds(8));
    }
};

TEST_F(ChaptersTest, PopupsShowThePetThatTheyAreAbout)
{
    const auto getPet = [&](const char* popup) {
        return World->FindSceneByPath(popup)
            ->GetRoots()
            .back()
            ->FindChild("Panel/Content/Pet")
            ->GetChildren()
            .front()
            ->GetName();
    };
    // The puppy is at home from here on, so the two popups must differ: one shows the current pet,
    // the other the pet named in its arguments.
    Find<ProgressionManager>("scenes/home")->ChangeChapter(Load<ProgressionChapterId>("yellow-boot/id"));
    Run(Seconds(8));
    CloseWishes();
    Open("exit");
    EXPECT_EQ(getPet("popups/exit"), "Puppy");

    const auto args = std::make_shared<InputStringPetPopup::InputStringPetPopupArgs>();
    args->SelectedPetId = Load<PetId>("new-friend/pet");
    Open("pet-name", args);
    EXPECT_EQ(getPet("popups/pet-name"), "Kitten");
}

TEST_F(ChaptersTest, TheLoadingBarFillsOnceOnTheWay)
{
    Find<ProgressionManager>("scenes/home")->ChangeChapter(Load<ProgressionChapterId>("yellow-boot/id"));
    float progress = 0;
    for (int i = 0; i < 300; ++i) {
        RunFrame();
        // The map sorts by sorting order, so its last entry is the bar that the player sees in
        // front. Bars hidden behind it may stand anywhere.
        std::map<int, float> bars; // the last one lies in front
        for (const auto* scene : World->GetScenes())
            for (const auto& root : scene->GetRoots())
                for (const auto& bar : root->GetAllInChildren<Core::LoadingProgressBar>())
                    bars[bar->GetObject().GetInParents<Engine::Canvas>()->GetSortingOrder()] =
                        bar->GetObject().Get<Engine::Slider>()->GetNormalizedValue();
        // Frames without a bar are passed over, but progress is kept. A second bar that began
        // again from nothing would therefore fail the check below.
        if (bars.empty())
            continue;
        ASSERT_GE(bars.rbegin()->second, progress);
        progress = bars.rbegin()->second;
    }
    EXPECT_EQ(progress, 1);
}

TEST_F(ChaptersTest, WhoHasFulfilledTheKittensWishesMeetsThePuppyAtTheNextStart)
{
    SetKittenDone();
    StartAgain(Story::New);
    // The new start still shows the kitten; only after the story has been heard does the puppy's
    // chapter load.
    EXPECT_EQ(GetPet(), "Kitten");
    Listen();
    EXPECT_EQ(GetPet(), "Puppy");
    EXPECT_EQ(GetEpisode(), "progression/yellow-boot/garden-house/episode");

    Find<ProgressionManager>("scenes/home")->ChangeChapter(Load<ProgressionChapterId>("new-friend/id"));
    // Longer than the 8 seconds given to a change elsewhere, so that an unwanted move on to the
    // puppy would have time to show.
    Run(Seconds(12));
    EXPECT_EQ(GetPet(), "Kitten") << "whoever comes back may stay";
    EXPECT_EQ(GetEpisode(), "progression/new-friend/every-day/episode");

    StartAgain();
    EXPECT_EQ(GetPet(), "Kitten");
    // The chapter being visited and the one reached are kept apart: a restart stays with the
    // kitten, and this call leads back to the puppy.
    Find<ProgressionManager>("scenes/home")->GoToCurrentChapter();
    Run(Seconds(8));
    EXPECT_EQ(GetPet(), "Puppy");
}

}
