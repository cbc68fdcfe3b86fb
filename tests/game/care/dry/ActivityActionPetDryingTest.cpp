/*
 * Dries a wet pet and follows _WetFactor from 1 down to 0 while fingers go down and up. The
 * constructor wets the fur and jumps straight to the Dry state, so each test begins before the
 * dryer has arrived.
 */
#include "game/care/dry/DryerController.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionPetDryingTest : public CareGameTest {
protected:
    ActivityActionPetDryingTest()
    {
        GetFur().Set("_WetFactor", 1.f);
        Play("progression/activities/bath");
        RunFrame();
        Activity->SetState("Dry");
    }

    static float GetWetness() { return GetFur().Get("_WetFactor"); }
};

TEST_F(ActivityActionPetDryingTest, ItBlowsWhileAnyFingerIsDown)
{
    Run(Seconds(2));
    EXPECT_EQ(GetWetness(), 1);
    Press({ -3, -7 });
    Press({ 3, -7 }, 1);
    Run(Seconds(1));
    const float wetness = GetWetness();
    EXPECT_LT(wetness, 0.9f);
    Release();
    Run(Seconds(1));
    EXPECT_LT(GetWetness(), wetness - 0.1f) << "the other finger is still there";

    Release(1);
    const float left = GetWetness();
    Run(Seconds(1));
    // With no finger left the value must not move at all, hence the exact comparison.
    EXPECT_EQ(GetWetness(), left);

    Press({ 0, 0 });
    Run(Seconds(8));
    EXPECT_EQ(GetWetness(), 0);
    EXPECT_FALSE(IsIn("Dry"));
}

TEST_F(ActivityActionPetDryingTest, AnEarlyTapDoesNotStopTheDryerOnItsWay)
{
    // After 0.8 s the dryer exists but is still coming, so the press held from here on begins too
    // early to count.
    Run(Seconds(0.8f));
    ASSERT_TRUE(FindTool<DryerController>());
    Press({ 0, 0 });
    Release();
    Press({ 0, 0 });
    Run(Seconds(2));
    EXPECT_EQ(GetWetness(), 1) << "who holds must press again";
    Release();
    Press({ 0, 0 });
    Run(Seconds(1));
    EXPECT_LT(GetWetness(), 1);
}

}
