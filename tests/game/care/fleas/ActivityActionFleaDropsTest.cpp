/*
 * Presses once and watches five fleas leave the pet, from the back of the list to its front.
 */
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionFleaDropsTest : public CareGameTest { };

TEST_F(ActivityActionFleaDropsTest, TheFleasJumpOffOneByOneTheLastOneFirst)
{
    Play("progression/activities/fleas");
    Run(Seconds(4));
    auto fleas = Engine::World::Current().FindTagged("Flea");
    ASSERT_EQ(fleas.size(), 5u);
    Press({ 4, -8 });
    Release();
    for (; !fleas.empty(); fleas.pop_back()) {
        // Waits up to 600 frames until the last ref is empty; the fleas before it must still exist
        // then.
        for (int i = 0; i < 600 && fleas.back(); ++i)
            RunFrame();
        for (size_t i = 0; i + 1 < fleas.size(); ++i)
            EXPECT_TRUE(fleas[i]);
    }
    Run(Seconds(3));
    EXPECT_FALSE(IsIn("Fleas"));
    GoHome();
    EXPECT_TRUE(Engine::World::Current().FindTagged("Flea").empty()) << "they don't come back";
}

}
