/*
 * Checks the size of the stage in windows of different shapes, and that the middle of the window
 * is the middle of the stage.
 */
#include "engine/graphics/Display.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

TEST(DisplayTest, TheStageStandsInTheMiddleOfAnyWindow)
{
    // At 1920 by 1080 the stage keeps 9:16: 1080 * 9 / 16 = 607.5, rounded to 608. An empty window
    // still gives 1 by 1.
    const struct {
        Vector2Int Window;
        Vector2Int Screen;
    } cases[] = {
        { { 1080, 1920 }, { 1080, 1920 } }, { { 1920, 1080 }, { 608, 1080 } }, // more room on both sides
        { { 500, 2000 }, { 500, 2000 } }, // a long telephone
        { { 0, 0 }, { 1, 1 } }, // minimised
    };
    for (const auto& each : cases) {
        Display::SetWindowSize(each.Window);
        EXPECT_EQ(Display::GetSize(), each.Screen);
        const Vector2 middle = Display::FromWindow(Vector2(Display::GetWindowSize()) / 2);
        EXPECT_EQ(middle, Vector2(Display::GetSize()) / 2);
    }
    // The size is static, so it is put back for the tests that follow.
    Display::SetWindowSize({ 1080, 1920 });
}

}
