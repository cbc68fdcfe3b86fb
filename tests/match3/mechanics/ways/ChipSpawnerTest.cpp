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

}
