/*
 * Checks which mark each part of the home story popup shows as episodes are unlocked. One helper
 * opens the popup, reads all four parts and closes it again, so every reading sees a freshly
 * opened popup. Between readings the test unlocks episodes directly in the home scene's
 * ProgressionManager.
 */
#include "game/progression/chapters/ProgressionManager.h"
#include "support/GameTest.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

class StoryPopupTest : public GameTest {
protected:
    StoryPopupTest() { CloseWishes(); }

    /// What each part of the chapter shows.
    std::vector<std::string> ReadParts()
    {
        Tap("scenes/home", "Screen/Ways/Buttons/Tale");
        const auto* content =
            World->FindSceneByPath("popups/home-story")->GetRoots().back()->FindChild("Panel/Content");
        std::vector<std::string> parts;
        for (const char* part : { "Arrival", "CheckUp", "Friends", "AtHome" }) {
            // Names of active marks are joined, so two marks at once would read as "HereDone" and
            // none as an empty text; both fail the comparison.
            std::string shown;
            for (const char* mark : { "Locked", "Here", "Done" })
                if (content->FindChild(part)->FindChild(mark)->IsActive())
                    shown += mark;
            parts.push_back(shown);
        }
        Tap("popups/home-story", "Panel/Close");
        return parts;
    }
};

TEST_F(StoryPopupTest, ShowsHowFarThePlayerHasCome)
{
    EXPECT_THAT(ReadParts(), testing::ElementsAre("Here", "Locked", "Locked", "Locked"));
    const auto reach = [](const char* episode) {
        const auto id = Engine::AssetStore::Current().Load<ProgressionEpisodeId>(episode);
        Find<ProgressionManager>("scenes/home")->GetProgressionEpisodeState(*id).IsLocked = false;
    };
    reach("progression/new-friend/check-up/id");
    reach("progression/new-friend/friends/id");
    // Friends is the furthest unlocked part and becomes "Here"; the parts before it turn to
    // "Done".
    EXPECT_THAT(ReadParts(), testing::ElementsAre("Done", "Done", "Here", "Locked"));
    reach("progression/new-friend/at-home/id");
    // With an episode beyond the four parts unlocked as well, none of them remains "Here".
    reach("progression/new-friend/every-day/id");
    EXPECT_THAT(ReadParts(), testing::ElementsAre("Done", "Done", "Done", "Done"));
}

}
