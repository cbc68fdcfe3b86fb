/*
 * Checks that the how-to-play popup shows mud until the washing quest is completed, opening it
 * anew for each look.
 */
#include "game/pet/FirstBath.h"

#include "game/progression/quests/QuestManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class FirstBathTest : public GameTest {
protected:
    bool IsMuddyOnPictures()
    {
        const auto* mud = Open("how-to-play").GetObject().GetInChildren<FirstBath>()->GetObject().FindChild("Splashes");
        // Read before the popup is closed, since the mud belongs to it and the pointer may not
        // outlive it.
        const bool isSeen = mud->IsActive();
        CloseWishes();
        return isSeen;
    }
};

TEST_F(FirstBathTest, PicturesShowTheMudUntilItIsWashedOff)
{
    Run(Seconds(3));
    CloseWishes();
    EXPECT_TRUE(IsMuddyOnPictures());
    const auto wish = Engine::AssetStore::Current().Load<QuestAsset>("progression/new-friend/arrival/wash");
    Find<QuestManager>("scenes/home")->GetQuest(wish)->SetState(Quest::QuestState::Completed);
    EXPECT_FALSE(IsMuddyOnPictures());
}

}
