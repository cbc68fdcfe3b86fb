/*
 * Drops medicine into the pet's eyes and reads _Sick from the renderer of each eye, 1 for sick and
 * 0 for healed. The right eye is healed first, and taps that come too early or go to the settings
 * must heal nothing.
 */
#include "game/care/DropperController.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

class ActivityActionEyesRinsingTest : public CareGameTest {
protected:
    // Hides the Tap of GameTest, which takes a scene and a widget; that one has to be called by
    // its class name.
    void Tap()
    {
        Press({ 4, -8 });
        Release();
    }
    static float GetSickness(const std::string& eye)
    {
        return GetPet().GetBody().GetRenderer(eye).GetCurrent().Get("_Sick");
    }
};

TEST_F(ActivityActionEyesRinsingTest, EachTapHealsOneEye)
{
    Play("progression/activities/eyes");
    Run(Seconds(0.6f));
    Tap();
    Run(Seconds(3));
    EXPECT_EQ(GetSickness("EyeRight"), 1) << "the dropper was still on its way";

    for (const auto& [scene, widget] : { std::pair("scenes/home", "Screen/Settings"),
             std::pair("popups/settings", "Panel/Content/Music"), std::pair("popups/settings", "Panel/Close") })
        GameTest::Tap(scene, widget);
    Run(Seconds(2));
    EXPECT_EQ(GetSickness("EyeRight"), 1) << "the settings were meant";

    Tap();
    Run(Seconds(2));
    EXPECT_EQ(GetSickness("EyeRight"), 0);
    EXPECT_EQ(GetSickness("EyeLeft"), 1);
    Run(Seconds(1.5f));
    Tap();
    Run(Seconds(5));
    EXPECT_EQ(GetSickness("EyeLeft"), 0);
    EXPECT_FALSE(IsIn("Eyes"));
    EXPECT_FALSE(FindTool<DropperController>());

    GoHome();
    EXPECT_EQ(GetSickness("EyeLeft"), 0) << "they stay bright";
}

}
