#pragma once

union SDL_Event;

namespace Morvane::Engine {

/// Hands the window's typing on to the keyboard. False when the event is something else.
bool HandleTyping(const SDL_Event& event);

}
