#pragma once

#include <cstdint>
#include <vector>

union SDL_Event;

namespace Morvane::Engine {

/// Turns the window's mouse and touch events into pointers.
class WindowPointers final {
public:
    /// False when the event is none of them.
    bool Handle(const SDL_Event& event);
    /// The window has lost the player's attention: nobody tells it when a button or finger goes up.
    void LetGo();

private:
    static constexpr int Mouse = 0;

    /// Fingers get the numbers from 1 on.
    int GetFinger(int64_t finger);

    std::vector<int64_t> _fingers; ///< those that are down; the place of one that has gone is free
    bool _isMouseDown = false;
};

}
