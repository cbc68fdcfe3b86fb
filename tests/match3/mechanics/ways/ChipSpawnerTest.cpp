/*
 * Checks a chip that counts hits from beside and throws red chips onto the board at the third. The
 * count, the flight and the landing are separate steps: the spawner is unstable while it throws
 * and keeps the field from settling, yet it already counts new hits. Red is left out of the
 * colours on these boards, so reds come only from the spawner or from an explicit replacement.
 */
#include "match3/mechanics/ways/ChipSpawner.h"
#include "engine/SceneObject.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/RequirementHelper.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

class ChipSpawnerTest : public MechanicsLevel { };

TEST_F(ChipSpawnerTest, ThrowsWhenItHasCountedEnough)
{
    Open("Red", 50, R"("colors": "GBYP", "rows": [ "......", "......", "......", "......", "..T..." ])");
    const auto spawner = GetChip(2, 0).GetObject().Get<ChipSpawner>();
    Hit(2, 0, "Neighbour");
    Wait(0.5f);
    Hit(2, 0, "Neighbour");
    Wait(2);
    EXPECT_EQ(Count("Red"), 0);
    EXPECT_EQ(spawner->GetImpactCounter(), 2);
    // The third hit uses up the count, which starts again from 0. The hit made during the throw is
    // the first of the next round, so the counter reads 1 both now and after the landing.
    Hit(2, 0, "Neighbour");
    Wait(0.2f);
    EXPECT_FALSE(spawner->IsStable());
    Wait(0.2f);
    Hit(2, 0, "Neighbour");
    EXPECT_EQ(spawner->GetImpactCounter(), 1);
    EXPECT_EQ(Count("Red"), 0) << "they are still in the air";
    EXPECT_FALSE(IsSettled());
    Wait(3);
    // One throw brings four red chips.
    EXPECT_EQ(Count("Red"), 4);
    EXPECT_EQ(spawner->GetImpactCounter(), 1);
    EXPECT_TRUE(IsSettled());
}

TEST_F(ChipSpawnerTest, TheGoalAimsAtItAndAtWhatItThrows)
{
    Open("Red", 50, R"("colors": "GBYP", "rows": [ "......", "......", "..T..." ])");
    const auto helper = GetGoal().GetHelper();
    // Places a red chip by hand, so that the goal has both a source and a finished red to aim at.
    // The cell at (3, 1) is neither.
    Replace(4, 1, "red");
    EXPECT_TRUE(helper->IsCellToImpact(GetCell(2, 0), nullptr));
    EXPECT_TRUE(helper->IsCellToImpact(GetCell(4, 1), nullptr));
    EXPECT_FALSE(helper->IsCellToImpact(GetCell(3, 1), nullptr));
}

TEST_F(ChipSpawnerTest, ShowsHowMuchItHasAndAnswersATap)
{
    Open("Red", 50, R"("colors": "GBYP", "rows": [ "......", "......", "..T..." ])");
    const auto view = GetChip(2, 0).GetPresenter();
    const auto player = view->GetViewObject().GetInChildren<Engine::ClipPlayer>();
    const auto tap = [&] {
        Runner.Tap(GetCell(2, 0));
        // No clip may be playing, so the pointer is checked before its name is read.
        return player->GetPlaying() ? player->GetPlaying()->GetName() : "";
    };
    // The number in the clip's name is the count so far: 0 before the first hit, 1 after it.
    EXPECT_EQ(tap(), "ping-0");
    Hit(2, 0, "Neighbour");
    Wait(0.1f);
    EXPECT_EQ(player->GetPlaying()->GetName(), "state-1");
    Wait(1);
    EXPECT_EQ(tap(), "ping-1");
}

TEST_F(ChipSpawnerTest, ComesToRestWhenItsTargetsAreHitMeanwhile)
{
    Open("Red", 50, R"("colors": "GBYP", "rows": [ "......", "......", "......", "......", "..T..." ])");
    const auto spawner = GetChip(2, 0).GetObject().Get<ChipSpawner>();
    for (int hit = 0; hit < 3; ++hit)
        Hit(2, 0, "Neighbour");
    // Twenty rounds of 0.05 seconds cover about one second of the throw. They go through rows 1 to
    // 4 in turn, five times each, so the chips chosen as targets are hit before what was thrown
    // can land. The spawner still has to finish, or the field would never settle.
    for (int i = 0; i < 20; ++i) {
        // Cells may be empty while chips fall, so only those with a chip are hit.
        for (int x = 0; x < 6; ++x)
            if (GetCell(x, 1 + i % 4).GetChip())
                Hit(x, 1 + i % 4);
        Wait(0.05f);
    }
    Wait(4);
    EXPECT_TRUE(spawner->IsStable());
    EXPECT_TRUE(IsSettled());
}

}
