#include "engine/World.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

using TilemapFaderTest = MechanicsLevel;

TEST_F(TilemapFaderTest, TheFrameFadesWhereIceHasGone)
{
    Open("Ice", 2,
        R"("rows": [ "....", "....", "....", "...." ], "layers": { "ice": [ "....", "....", "....", "**.." ] })");
    const auto& frame = *Engine::World::Current()
                             .FindSceneByPath("scenes/match3")
                             ->GetRoots()
                             .back()
                             ->FindChild("Level/Pivot/Grid/Ice frame");
    const auto pieces = frame.GetChildren().size();
    Hit(0, 0);
    Wait(0.1f);
    EXPECT_GT(frame.GetChildren().size(), pieces) << "the old ones are still to be seen";
    Wait(1);
    EXPECT_EQ(frame.GetChildren().size(), pieces);
}

}
