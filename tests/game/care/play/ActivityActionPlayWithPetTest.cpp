/*
 * Plays with the ball and checks that the one on the floor is gone meanwhile and back afterwards.
 * It is looked up by its id in the home scene and judged by whether its object is active.
 */
#include "core/presentation/TransformLookupSystem.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionPlayWithPetTest : public CareGameTest {
protected:
    static bool IsBallOnFloor()
    {
        const auto place = Engine::AssetStore::Current().Load<Core::TransformLookupId>("care/places/ball");
        return Find<Core::TransformLookupSystem>("scenes/home")->FindTransform(place)->GetObject().IsActive();
    }
};

TEST_F(ActivityActionPlayWithPetTest, TheBallIsTheOneFromTheFloor)
{
    EXPECT_TRUE(IsBallOnFloor());
    Play("progression/activities/play");
    Run(Seconds(2));
    EXPECT_FALSE(IsBallOnFloor());
    Press({ 2.9f, -4.3f });
    // Goes left and right in turn for 12 s with the finger down.
    for (int i = 0; i < 40; ++i)
        DragTo({ i % 2 ? 2.6f : -2.6f, -1.2f }, 0.3f);
    Release();
    Run(Seconds(4));
    EXPECT_TRUE(IsBallOnFloor());
}

}
