#pragma once

#include "engine/Vector.h"

#include <string>

struct SDL_Window;

namespace Morvane::Engine {

/// The window with its graphics context. `SDL_VIDEODRIVER=offscreen` gives one that nobody sees.
class Window final {
public:
    Window(const std::string& title, Vector2Int size);
    ~Window();
    Window(const Window&) = delete;

    /// In pixels; changes when the player resizes the window.
    Vector2Int GetSize() const;
    /// Shows what has been drawn, in step with the screen.
    void Present();

private:
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};

}
