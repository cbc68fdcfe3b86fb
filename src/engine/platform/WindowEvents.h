#pragma once

#include "engine/input/WindowPointers.h"

#include <cstdint>

namespace Morvane::Engine {

/// Tells the game what the player does with its window: touches, typing, whether he sees it, works in it or closes it.
class WindowEvents final {
public:
    void Handle(const SDL_Event& event);

    /// The window is not seen at all.
    bool IsPaused() const { return _isPaused; }
    /// The player works in another one.
    bool IsInBackground() const { return _isInBackground; }
    bool HasQuit() const { return _hasQuit; }

private:
    void HandleWindow(uint8_t event);
    void SetPaused(bool isPaused);

    WindowPointers _pointers;
    bool _isInBackground = false;
    bool _isPaused = false;
    bool _hasQuit = false;
};

}
