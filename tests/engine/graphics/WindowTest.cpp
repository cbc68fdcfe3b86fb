/*
 * Checks how a window of 1280 by 800 is fitted into the room of a desktop. It keeps its
 * proportions, shrinks where room is short and grows where there is plenty: a height of 2120 gives
 * 0.6 * 2120 = 1272, and 1272 * 1.6 = 2035 of width.
 */
#include "engine/graphics/Window.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

TEST(WindowTest, OpensAsTheDesktopHasRoomForIt)
{
    const struct {
        Vector2Int Room;
        Vector2Int Window;
    } cases[] = {
        { { 1920, 1040 }, { 1280, 800 } },
        { { 1366, 700 }, { 1120, 700 } },
        { { 1024, 560 }, { 896, 560 } },
        { { 1080, 1880 }, { 1080, 675 } }, // a screen that stands upright
        { { 3840, 2120 }, { 2035, 1272 } },
    };
    for (const auto& each : cases)
        EXPECT_EQ(Window::Fit({ 1280, 800 }, each.Room), each.Window);
}

}
