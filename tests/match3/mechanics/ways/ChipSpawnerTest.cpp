#include "match3/mechanics/ways/ChipSpawner.h"
#include "engine/SceneObject.h"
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
    Hit(2, 0, "Neighbour");
    Wait(0.2f);
    EXPECT_FALSE(spawner->IsStable());
    Wait(3);
    EXPECT_EQ(Count("Red"), 4);
    EXPECT_EQ(spawner->GetImpactCounter(), 0);
    EXPECT_TRUE(spawner->IsStable());
}

TEST_F(ChipSpawnerTest, ComesToRestWhenItsTargetsAreHitMeanwhile)
{
    Open("Red", 50, R"("colors": "GBYP", "rows": [ "......", "......", "......", "......", "..T..." ])");
    const auto spawner = GetChip(2, 0).GetObject().Get<ChipSpawner>();
    for (int hit = 0; hit < 3; ++hit)
        Hit(2, 0, "Neighbour");
    for (int i = 0; i < 20; ++i) {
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
