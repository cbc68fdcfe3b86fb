/*
 * Follows a gift from waiting behind its level to being handed out. The controller is asked
 * directly while the level is unwon, then the gift window's own button is pressed after the win.
 * The sum of the items at home before and after shows whether anything was given.
 */
#include "game/progression/levels/LevelPackRewardsController.h"

#include "core/state/items/InstanceContainers.h"
#include "engine/ui/Button.h"
#include "support/GameTest.h"
#include "support/WonLevels.h"

namespace Morvane::Game {

class LevelPackRewardsControllerTest : public GameTest {
protected:
    static Core::Resolved<LevelPackRewardsController> GetController()
    {
        return Find<LevelPackRewardsController>("scenes/global");
    }
    static int CountItems()
    {
        // Summed over all counted items, so the test need not know what the gift contains.
        int count = 0;
        for (const auto& item : Find<Core::CountedItemInstanceContainer>("scenes/home")->GetInstances())
            count += item->GetCount();
        return count;
    }
};

TEST_F(LevelPackRewardsControllerTest, AGiftWaitsBehindItsLevelAndIsGivenOnce)
{
    const auto first = GetController()->GetNextReward();
    EXPECT_EQ(GetController()->GetProgress(*first).Won, 0);
    EXPECT_EQ(GetController()->GetProgress(*first).All, first->LevelNumber);
    const int before = CountItems();
    GetController()->Take(*first);
    EXPECT_EQ(CountItems(), before) << "the level is still to be won";

    CloseWishes();
    // The win is entered straight into the checker; no level is played.
    Match3::SetLevelsWon(*Find<Match3::LevelCompleteChecker>("scenes/global"), { first->Level.GetName() });
    const auto take = Open("way-gifts").GetObject().FindChild("Panel/Content/Earned/Take");
    take->Get<Engine::Button>()->Clicked.Raise();
    const int after = CountItems();
    EXPECT_GT(after, before);
    // Pressed again before any time has passed, while the window is still there. The count must
    // not grow a second time.
    take->Get<Engine::Button>()->Clicked.Raise();
    Run(Seconds(4));
    EXPECT_EQ(CountItems(), after);
    EXPECT_FALSE(IsOpen("way-gifts"));

    const auto next = GetController()->GetNextReward();
    EXPECT_GT(next->LevelNumber, first->LevelNumber);
    // Progress is counted from the gift before: with gifts at levels 3 and 8, the first would need
    // 3 wins and the next 5.
    EXPECT_EQ(GetController()->GetProgress(*next).All, next->LevelNumber - first->LevelNumber);
}

}
