/*
 * Turns SDL's mouse and finger events into calls on Pointers, with places converted by Display.
 * The mouse has number 0, and each finger keeps one number from 1 on while it is down. The state
 * kept here, the mouse button and the list of fingers, decides whether a motion is a hover or a
 * drag and which number a finger has; LetGo clears both.
 */
#include "engine/input/WindowPointers.h"

#include "engine/graphics/Display.h"
#include "engine/graphics/Window.h"
#include "engine/input/Pointers.h"

#include <SDL2/SDL_events.h>

#include <algorithm>

namespace Morvane::Engine {

namespace {

    constexpr int64_t Nobody = -1;

    Vector2 FromMouse(uint32_t windowId, int x, int y)
    {
        return Display::FromWindow(Window::ToPixels(windowId, x, y));
    }

    Vector2 FromTouch(const SDL_TouchFingerEvent& touch)
    {
        // SDL gives touches as fractions of the window from 0 to 1, unlike the mouse.
        return Display::FromWindow(Vector2 { touch.x, touch.y } * Vector2(Display::GetWindowSize()));
    }

}

int WindowPointers::GetFinger(int64_t finger)
{
    // A finger that is known keeps its place; a new one takes the first free place, and the list
    // grows only when there is none. With 7 and 9 down, they are 1 and 2; once 7 has gone, a new
    // finger 12 becomes 1 and 9 stays 2.
    auto place = std::ranges::find(_fingers, finger);
    if (place == _fingers.end())
        place = std::ranges::find(_fingers, Nobody);
    if (place == _fingers.end())
        place = _fingers.insert(place, finger);
    *place = finger;
    return int(place - _fingers.begin()) + 1;
}

void WindowPointers::LetGo()
{
    // Without this the next motion would count as a drag of a press that has just been cancelled.
    _isMouseDown = false;
    _fingers.clear();
    World::Current().GetSystem<Pointers>().CancelAll();
}

bool WindowPointers::Handle(const SDL_Event& event)
{
    Pointers& pointers = World::Current().GetSystem<Pointers>();
    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // Touches also come as a mouse that doesn't exist.
        if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT)
            return true;
        _isMouseDown = event.type == SDL_MOUSEBUTTONDOWN;
        if (_isMouseDown)
            pointers.Press(Mouse, FromMouse(event.button.windowID, event.button.x, event.button.y));
        else
            pointers.Release(Mouse, FromMouse(event.button.windowID, event.button.x, event.button.y));
        return true;
    case SDL_MOUSEMOTION:
        if (event.motion.which == SDL_TOUCH_MOUSEID)
            return true;
        if (const auto place = FromMouse(event.motion.windowID, event.motion.x, event.motion.y); !_isMouseDown)
            pointers.Hover(place);
        else if (event.motion.state & SDL_BUTTON_LMASK)
            pointers.Move(Mouse, place);
        else { // the window has missed that the button went up
            _isMouseDown = false;
            pointers.Release(Mouse, place);
        }
        return true;
    case SDL_MOUSEWHEEL:
        pointers.Scroll(FromMouse(event.wheel.windowID, event.wheel.mouseX, event.wheel.mouseY),
            { event.wheel.preciseX, event.wheel.preciseY });
        return true;
    case SDL_FINGERDOWN:
        pointers.Press(GetFinger(event.tfinger.fingerId), FromTouch(event.tfinger));
        return true;
    case SDL_FINGERMOTION:
        pointers.Move(GetFinger(event.tfinger.fingerId), FromTouch(event.tfinger));
        return true;
    case SDL_FINGERUP: {
        const int finger = GetFinger(event.tfinger.fingerId);
        pointers.Release(finger, FromTouch(event.tfinger));
        // Freed only after the release, and not erased, since that would shift the numbers of the
        // later fingers.
        _fingers[size_t(finger - 1)] = Nobody;
        return true;
    }
    default:
        return false;
    }
}

}
