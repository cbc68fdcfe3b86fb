/*
 * Sorts SDL's events and keeps what they say about the window. Handle notes that the player is
 * there, then passes window events to HandleWindow and input to the debug GUI, the pointers and
 * the typing, in this order, until one takes it. SDL_QUIT sets the quit flag at once, while
 * closing the window asks WindowClosing first.
 */
#include "engine/platform/WindowEvents.h"

#include "engine/World.h"
#include "engine/graphics/DebugGui.h"
#include "engine/input/PlayerPresence.h"
#include "engine/input/WindowKeyboard.h"
#include "engine/platform/WindowClosing.h"
#include "engine/sound/Mixer.h"

#include <SDL2/SDL_events.h>

namespace Morvane::Engine {

/// Those that are there are announced anew whenever the mixer looks for one.
static bool IsAboutSoundCards(const SDL_Event& event)
{
    return event.type == SDL_AUDIODEVICEADDED || event.type == SDL_AUDIODEVICEREMOVED;
}

void WindowEvents::Handle(const SDL_Event& event)
{
    if (!IsAboutSoundCards(event))
        World::Current().GetSystem<PlayerPresence>().Note(); // also by keys that do nothing
    if (event.type == SDL_QUIT)
        _hasQuit = true;
    else if (event.type == SDL_WINDOWEVENT)
        HandleWindow(event.window.event);
    else if (!World::Current().GetSystem<DebugGui>().Handle(event) && !_pointers.Handle(event))
        HandleTyping(event);
}

void WindowEvents::HandleWindow(uint8_t event)
{
    switch (event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
        SetPaused(true);
        break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN:
        SetPaused(false);
        break;
    // Doesn't pause: a window without the focus may still be seen beside another one.
    case SDL_WINDOWEVENT_FOCUS_LOST:
        _pointers.LetGo();
        World::Current().FocusApplication(false);
        _isInBackground = true;
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        World::Current().FocusApplication(true);
        _isInBackground = false;
        break;
    case SDL_WINDOWEVENT_CLOSE:
        // Or-ed in, so that a refusal now doesn't take back an earlier quit.
        _hasQuit |= World::Current().GetSystem<WindowClosing>().IsAllowed();
        break;
    default:
        break;
    }
}

void WindowEvents::SetPaused(bool isPaused)
{
    // Hiding and minimizing can both be announced for one change; the world and the mixer hear
    // only of real changes.
    if (_isPaused == isPaused)
        return;
    _isPaused = isPaused;
    World::Current().PauseApplication(isPaused);
    World::Current().GetSystem<Mixer>().SetPaused(isPaused);
}

}
