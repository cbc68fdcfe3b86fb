#include "engine/graphics/DebugGui.h"

#include "engine/graphics/Display.h"
#include "support/SceneTest.h"

#include <SDL.h>

namespace Morvane::Engine {

class DebugGuiTest : public SceneTest { };

TEST_F(DebugGuiTest, ADeveloperPressesAButtonWithTheMouse)
{
    DebugGui gui;
    SDL_Event event {};
    event.type = SDL_MOUSEBUTTONDOWN;
    EXPECT_FALSE(gui.Handle(event)) << "it is the game's while no panel is shown";

    int presses = 0;
    const auto drawing = gui.Drawing.Add([&](DebugPage& page) {
        page.Row([&] {
            page.Label("Level 7");
            page.Button("Lose");
        });
        presses += page.Button("Win");
    });
    const auto draw = [&] {
        DrawList list;
        gui.Draw(list);
        return list;
    };
    draw();
    const DrawList list = draw();
    EXPECT_FALSE(list.Batches.empty());
    for (const auto& batch : list.Batches)
        EXPECT_LE(batch.State.Clip.GetYMax(), Display::GetWindowSize().Y);

    // Down the left edge until the button has been met.
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = 30;
    for (event.button.y = 10; event.button.y < 120 && presses == 0; event.button.y += 5)
        for (const auto type : { SDL_MOUSEMOTION, SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP }) {
            SDL_Event next = event;
            next.type = type;
            if (type == SDL_MOUSEMOTION) {
                next.motion.x = event.button.x;
                next.motion.y = event.button.y;
            }
            EXPECT_TRUE(gui.Handle(next));
            draw();
        }
    EXPECT_EQ(presses, 1);
}

}
