/*
 * Checks that pieces of an ice frame fade out when the ice beneath is destroyed, while the rest of
 * the frame stays opaque. The frame's children are counted before, during and after the fade.
 */
#include "engine/World.h"
#include "engine/graphics/SpriteRenderer.h"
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
    // The fading pieces come after the first ones, so the indexes counted before the hit must
    // remain opaque.
    for (size_t i = 0; i < pieces; ++i)
        EXPECT_EQ(frame.GetChildren()[i]->Get<Engine::SpriteRenderer>()->GetColor().A, 1) << "what is left stays";
    Wait(1);
    EXPECT_EQ(frame.GetChildren().size(), pieces);
}

}
