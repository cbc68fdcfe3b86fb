/*
 * Turns the pages of the how-to-play popup with arrows and swipes, and leaves it from the last
 * page. The fixture reaches the popup through the home's settings, which is why the settings can
 * show again at the end.
 */
#include "support/GameTest.h"

namespace Morvane::Game {

class HowToPlayTest : public GameTest {
protected:
    HowToPlayTest()
    {
        CloseWishes();
        Tap("scenes/home", "Screen/Settings");
        Tap("popups/settings", "Panel/Content/More/Help");
    }
    bool IsSeen(const char* part)
    {
        const auto& popup = World->FindSceneByPath("popups/how-to-play")->GetRoots().back();
        return popup->FindChild("Panel/Content")->FindChild(part)->IsActive();
    }
    void Swipe(Engine::Vector2 from, Engine::Vector2 to)
    {
        auto& pointers = World->GetSystem<Engine::Pointers>();
        // The whole drag happens before the next frame runs; the half second after it gives the
        // page time to turn.
        pointers.Press(0, from);
        pointers.Move(0, to);
        pointers.Release(0, to);
        Run(Seconds(0.5f));
    }
};

TEST_F(HowToPlayTest, ArrowsAndSwipesTurnThePagesAndTheLastLeadsBackToTheSettings)
{
    EXPECT_TRUE(IsSeen("Pages/Gestures"));
    EXPECT_FALSE(IsSeen("Back")) << "nothing lies before";
    Tap("popups/how-to-play", "Panel/Content/Next");
    EXPECT_TRUE(IsSeen("Pages/Specials"));
    EXPECT_FALSE(IsSeen("Pages/Gestures"));

    // Dragging 300 to the left goes one page on, the same way to the right one back.
    Swipe({ 600, 900 }, { 300, 900 });
    EXPECT_TRUE(IsSeen("Pages/Pairs"));
    Swipe({ 300, 900 }, { 600, 900 });
    EXPECT_TRUE(IsSeen("Pages/Specials"));

    // Two steps from Specials lead past Pairs to Helpers.
    Tap("popups/how-to-play", "Panel/Content/Next");
    Tap("popups/how-to-play", "Panel/Content/Next");
    EXPECT_TRUE(IsSeen("Pages/Helpers"));
    Tap("popups/how-to-play", "Panel/Content/Done");
    EXPECT_TRUE(IsOpen("settings"));
}

}
