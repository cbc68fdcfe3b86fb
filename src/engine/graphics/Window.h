#pragma once

#include "engine/RectInt.h"

#include <functional>
#include <span>
#include <string>

union SDL_Event;
struct SDL_Window;

namespace Morvane::Engine {

class DrawTarget;
struct Bitmap;

/// The window with its graphics context. `SDL_VIDEODRIVER=offscreen` gives one that nobody sees.
class Window final {
public:
    /// It opens in that size, or in the one that `Fit` finds for the desktop.
    Window(const std::string& title, Vector2Int size);
    ~Window();
    Window(const Window&) = delete;

    /// The same shape, as small as the room asks for, and larger where it would be lost in it.
    static Vector2Int Fit(Vector2Int size, Vector2Int room);

    /// For the title bar and the list of running programs.
    void SetIcon(const Bitmap& icon);

    /// Where the player sees it, also when it was minimised.
    void BringForward();
    /// At once, while the program still has something to finish.
    void Hide();
    /// Needs no window, and stays until the player has closed it.
    static void ShowMessage(const std::string& title, const std::string& text);

    /// The player can't make it smaller than that.
    void SetSmallestSize(Vector2Int size);
    /// In pixels; changes when the player resizes the window.
    Vector2Int GetSize() const;
    /// Mouse events count in the window's points, of which one may be several pixels.
    static Vector2 ToPixels(uint32_t windowId, int x, int y);
    /// Shows a picture as large as the window, of which only these parts are new.
    void Present(const DrawTarget& picture, std::span<const RectInt> areas);

private:
    static int OnEvent(void* window, SDL_Event* event);

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    std::function<void(const RectInt&)> _showPart; ///< none where showing all takes no longer
    bool _isResized = true; ///< since the last picture, even if it has its old size again
};

}
