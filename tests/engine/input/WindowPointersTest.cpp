/*
 * Feeds hand-made SDL events into a WindowPointers and reads from the world's Pointers system what
 * counts as pressed. Events go in through HandleMouse and HandleFinger, and Pressed runs a frame
 * before it looks. All positions are expected in a window of 900 by 1600, counted upwards from the
 * lower left corner, while SDL counts downwards from the top.
 */
#include "engine/input/WindowPointers.h"
#include "engine/graphics/Display.h"
#include "engine/input/Pointers.h"

#include <SDL2/SDL_events.h>
#include <gtest/gtest.h>

namespace Morvane::Engine {

class WindowPointersTest : public testing::Test {
protected:
    WindowPointersTest() { Display::SetWindowSize({ 900, 1600 }); }

    // heldButtons matters only for motion, where SDL tells which buttons are still down. A button
    // event is always about the left one.
    void HandleMouse(uint32_t type, int x, int y, uint32_t device = 0, uint32_t heldButtons = SDL_BUTTON_LMASK)
    {
        SDL_Event event {};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.which = device;
            event.motion.state = heldButtons;
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.which = device;
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = y;
        }
        EXPECT_TRUE(_window.Handle(event));
    }
    void HandleFinger(uint32_t type, int64_t finger, float x, float y)
    {
        SDL_Event event {};
        event.type = type;
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        EXPECT_TRUE(_window.Handle(event));
    }
    std::vector<Pointer> Pressed()
    {
        _world.Frame();
        return _world.GetSystem<Pointers>().GetPressed();
    }

    World _world;
    WindowPointers _window;
};

TEST_F(WindowPointersTest, TheMouseCountsWhileItsButtonIsDown)
{
    HandleMouse(SDL_MOUSEMOTION, 5, 5);
    HandleMouse(SDL_MOUSEBUTTONDOWN, 5, 5, SDL_TOUCH_MOUSEID);
    EXPECT_TRUE(Pressed().empty()) << "nor does the mouse that a finger pretends to be";
    HandleMouse(SDL_MOUSEBUTTONDOWN, 100, 100);
    // SDL's 400 from the top is 1600 - 400 = 1200 from below, while the place of the press stays
    // at 1600 - 100 = 1500.
    HandleMouse(SDL_MOUSEMOTION, 100, 400);
    ASSERT_EQ(Pressed().size(), 1);
    EXPECT_EQ(Pressed()[0].Position, Vector2(100, 1200)) << "upwards from the lower left corner";
    EXPECT_EQ(Pressed()[0].PressPosition, Vector2(100, 1500));
    HandleMouse(SDL_MOUSEBUTTONUP, 100, 400);
    EXPECT_TRUE(Pressed().empty());
}

TEST_F(WindowPointersTest, NothingStaysPressedWhenTheWindowMissesTheEnd)
{
    HandleMouse(SDL_MOUSEBUTTONDOWN, 100, 100);
    EXPECT_EQ(Pressed().size(), 1);
    HandleMouse(SDL_MOUSEMOTION, 100, 400, 0, 0);
    EXPECT_TRUE(Pressed().empty()) << "the button went up elsewhere";

    HandleMouse(SDL_MOUSEBUTTONDOWN, 100, 100);
    HandleFinger(SDL_FINGERDOWN, 12, 0, 0);
    _window.LetGo();
    EXPECT_TRUE(Pressed().empty());
    // A motion with the button held must not begin a press anew after LetGo.
    HandleMouse(SDL_MOUSEMOTION, 100, 400);
    EXPECT_TRUE(Pressed().empty());
}

TEST_F(WindowPointersTest, FingersKeepTheirNumbersApart)
{
    HandleFinger(SDL_FINGERDOWN, 77, 0.5f, 0.5f);
    HandleFinger(SDL_FINGERDOWN, 12, 0, 0);
    HandleFinger(SDL_FINGERUP, 77, 0.5f, 0.5f);
    HandleFinger(SDL_FINGERDOWN, 99, 1, 1);
    // Fingers come in parts of the window: 0.25 * 1600 = 400 from the top, so 1200 from below.
    // Finger 12 is listed before 99, which came later.
    HandleFinger(SDL_FINGERMOTION, 12, 0, 0.25f);
    const auto pressed = Pressed();
    ASSERT_EQ(pressed.size(), 2);
    EXPECT_EQ(pressed[0].Position, Vector2(0, 1200));
    EXPECT_EQ(pressed[1].Position, Vector2(900, 0));
}

}
