/*
 * Feeds made-up SDL events to the debug panel and checks how its widgets answer. The panel's
 * content comes from a listener on Drawing, which runs when Draw is called; a press comes back as
 * the result of Button, and an edit goes straight into the string. An event therefore shows its
 * effect only after a Draw that follows Handle.
 */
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
    // Walks down in steps of 5 pixels, so the test need not know where "Win" lies. Each position
    // gets a move, a press and a release, with a drawing after each one.
    for (event.button.y = 10; event.button.y < 120 && presses == 0; event.button.y += 5)
        for (const auto type : { SDL_MOUSEMOTION, SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP }) {
            // SDL_Event is a union, so the position of a move is written through its own member,
            // and into a copy, which leaves the button event intact for the next round.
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

    // The loop has already stepped 5 further after the press that ended it.
    event.button.y -= 5; // back on the button
    for (const auto type : { SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP }) {
        event.type = type;
        // Press and release arrive with no drawing between them; the click is counted only after
        // the two drawings below.
        gui.Handle(event);
    }
    draw();
    draw();
    EXPECT_EQ(presses, 2) << "a click can be shorter than a frame";
}

TEST_F(DebugGuiTest, ADeveloperEditsAText)
{
    DebugGui gui;
    std::string text = "level";
    const auto drawing = gui.Drawing.Add([&](DebugPage& page) { page.Edit("", text); });
    // Every event gets a drawing of its own, so the field has taken it in before the next one
    // comes.
    const auto handle = [&](const SDL_Event& event) {
        gui.Handle(event);
        DrawList list;
        gui.Draw(list);
    };
    const auto press = [&](SDL_Scancode code, Uint16 mod = 0) {
        for (const auto type : { SDL_KEYDOWN, SDL_KEYUP }) {
            SDL_Event event {};
            event.type = type;
            event.key.keysym = { code, SDL_GetKeyFromScancode(code), type == SDL_KEYDOWN ? mod : Uint16(0), 0 };
            handle(event);
        }
    };
    // An empty event serves just to draw the field once before the mouse goes there.
    handle({});
    for (const auto type : { SDL_MOUSEMOTION, SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP }) {
        SDL_Event event {};
        event.type = type;
        if (type == SDL_MOUSEMOTION)
            event.motion.x = event.motion.y = 30;
        else
            event.button = { event.type, 0, 0, 0, SDL_BUTTON_LEFT, 0, 1, 0, 30, 30 };
        handle(event);
    }
    // Ctrl+A selects "level", the typed "home" replaces it, and Backspace takes off the last
    // letter, leaving "hom".
    press(SDL_SCANCODE_A, KMOD_CTRL);
    SDL_Event typed {};
    typed.type = SDL_TEXTINPUT;
    std::strcpy(typed.text.text, "home");
    handle(typed);
    press(SDL_SCANCODE_BACKSPACE);
    EXPECT_EQ(text, "hom");
}

}
