/*
 * Opens an SDL window with an OpenGL 3.3 context and shows finished pictures in it, whole or in
 * parts. The constructor sets hints and attributes before it creates the window, and looks for
 * functions once there is a context. An event watch notes a new size in a flag, which the next
 * Present takes up. Where the driver can copy single areas, Present shows just those that are
 * given, unless the size has changed or one area is the whole picture.
 */
#include "engine/graphics/Window.h"

#include "engine/Error.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawTarget.h"
#include "engine/graphics/FramePace.h"
#include "engine/graphics/FrameTimes.h"
#include "engine/graphics/OpenGL.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <optional>
#include <string_view>
#include <utility>

namespace Morvane::Engine {

/// What the desktop leaves for a window, or nothing where nobody sees it.
static std::optional<Vector2Int> FindRoom()
{
    constexpr int TitleBar = 40;
    SDL_Rect desktop;
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") || SDL_GetDisplayUsableBounds(0, &desktop) != 0 ||
        desktop.w <= 0 || desktop.h <= TitleBar)
        return {};
    return Vector2Int { desktop.w, desktop.h - TitleBar };
}

// Nothing checks the signature against the function; the caller has to give the right one.
template <class Function>
static Function* FindGlxFunction(const char* name)
{
    return reinterpret_cast<Function*>(SDL_GL_GetProcAddress(name));
}

/// Without a graphics card, each pixel that is shown takes time. X11 can show some of them and leave the others.
static std::function<void(const RectInt&)> FindPartialShowing()
{
    // A step that finds nothing hands null to the next. The display asked for is the one of the
    // current context, so the context has to exist before this is called.
    void* const library = GL::HasCard() ? nullptr : SDL_LoadObject("libGL.so.1");
    void* const getDisplay = library ? SDL_LoadFunction(library, "glXGetCurrentDisplay") : nullptr;
    void* const display = getDisplay ? reinterpret_cast<void* (*)()>(getDisplay)() : nullptr;
    if (!display) // Wayland, or a window that nobody sees
        return {};
    const std::string_view extensions =
        FindGlxFunction<const char*(void* display, int screen)>("glXQueryExtensionsString")(display, 0);
    // Asked before the functions are looked up, as GLX may answer an address even for a function
    // that the driver lacks.
    if (extensions.find("GLX_MESA_copy_sub_buffer") == std::string_view::npos)
        return {};
    const unsigned long window = FindGlxFunction<unsigned long()>("glXGetCurrentDrawable")();
    const auto show = FindGlxFunction<void(void* display, unsigned long window, int x, int y, int width, int height)>(
        "glXCopySubBufferMESA");
    return [=](const RectInt& area) { show(display, window, area.X, area.Y, area.Width, area.Height); };
}

Window::Window(const std::string& title, Vector2Int size)
{
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // the player has set when his screen sleeps
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw NotSupportedError(std::string("There is no screen: ") + SDL_GetError());
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // SDL may have fallen back to a driver without a screen by itself. That is refused, unless the
    // variable asks for it.
    if (!std::getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy")) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw NotSupportedError("There is no display. Set DISPLAY, or SDL_VIDEODRIVER=offscreen to play unseen.");
    }
    // Where the processor has to draw, more threads would mostly wait for each other.
    setenv("LP_NUM_THREADS", "4", 0);
    SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"); // the game may have a question first
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // pictures are finished elsewhere
    if (const auto room = FindRoom())
        size = Fit(size, *room);
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.X, size.Y,
        SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    if (!_context) {
        // Read before the clean-up, whose own calls may replace the message. The destructor
        // doesn't run after a throw here, so the steps so far are undone by hand.
        const std::string reason = SDL_GetError();
        if (_window)
            SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw NotSupportedError("There is no window with OpenGL 3.3: " + reason);
    }
    GL::Load();
    SDL_AddEventWatch(OnEvent, this);
    _showPart = FindPartialShowing();
    // Copying parts goes past the swap, and so past its wait for the screen; then the screen can't
    // set the pace.
    FramePace::IsSetByScreen = SDL_GL_SetSwapInterval(1) == 0 && !_showPart;
}

Window::~Window()
{
    SDL_DelEventWatch(OnEvent, this);
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// Keeps the proportions and leaves a size alone that takes between 0.6 of the largest fitting
// scale and all of it. 1920 x 1080 in a room of 1280 x 680 shrinks to 1209 x 680; 640 x 360 in
// 2560 x 1400 grows to 1493 x 840. No side of the size may be 0.
Vector2Int Window::Fit(Vector2Int size, Vector2Int room)
{
    constexpr float LeastPart = 0.6f;
    const float most = std::min(float(room.X) / float(size.X), float(room.Y) / float(size.Y));
    const float scale = std::clamp(1.f, most * LeastPart, most);
    return { int(std::lround(float(size.X) * scale)), int(std::lround(float(size.Y) * scale)) };
}

void Window::SetIcon(const Bitmap& icon)
{
    auto* pixels = const_cast<uint8_t*>(icon.Pixels.data());
    // The surface borrows the icon's pixels and takes 32 bits for each, so the icon needs four
    // channels.
    auto* surface = SDL_CreateRGBSurfaceWithFormatFrom(
        pixels, icon.Size.X, icon.Size.Y, 32, icon.Size.X * icon.Channels, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(_window, surface);
    SDL_FreeSurface(surface);
}

void Window::BringForward()
{
    if (SDL_GetWindowFlags(_window) & SDL_WINDOW_MINIMIZED)
        SDL_RestoreWindow(_window);
    SDL_RaiseWindow(_window);
}

void Window::Hide() { SDL_HideWindow(_window); }

void Window::ShowMessage(const std::string& title, const std::string& text)
{
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

void Window::SetSmallestSize(Vector2Int size) { SDL_SetWindowMinimumSize(_window, size.X, size.Y); }

Vector2Int Window::GetSize() const
{
    Vector2Int size;
    SDL_GL_GetDrawableSize(_window, &size.X, &size.Y);
    return size;
}

Vector2 Window::ToPixels(uint32_t windowId, int x, int y)
{
    Vector2Int size = Display::GetWindowSize();
    if (SDL_Window* window = SDL_GetWindowFromID(windowId))
        SDL_GetWindowSize(window, &size.X, &size.Y);
    // Events count in the window's units, which may be larger than pixels: x 200 in a window 800
    // wide and 1600 pixels across becomes 400. For an unknown window the place stays as it is.
    const Vector2 part { float(x) / float(std::max(size.X, 1)), float(y) / float(std::max(size.Y, 1)) };
    return part * Vector2(Display::GetWindowSize());
}

int Window::OnEvent(void* window, SDL_Event* event)
{
    if (event->type == SDL_WINDOWEVENT && event->window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        static_cast<Window*>(window)->_isResized = true;
    return 0;
}

void Window::Present(const DrawTarget& picture, std::span<const RectInt> areas)
{
    const FrameTimes::Span span(FrameTimes::Part::Showing);
    const Vector2Int size = picture.GetSize();
    const RectInt all { 0, 0, size.X, size.Y };
    const auto showAll = [&] {
        picture.CopyToWindow(all);
        SDL_GL_SwapWindow(_window);
        // The driver asks for the window's size when something is drawn after that. If that is now, the game hears of a
        // new size before it shows a part, whose place counts from the lower edge.
        if (_showPart)
            picture.CopyToWindow({ 0, 0, 1, 1 });
    };
    // Cleared before drawing, so that a change noticed during the drawing is kept for the next
    // call.
    const bool isResized = std::exchange(_isResized, false);
    // The same picture is then shown once more below, at the size the driver now knows.
    if (isResized && _showPart)
        showAll(); // only now the driver notices it
    if (!_showPart || isResized || std::ranges::find(areas, all) != areas.end())
        showAll();
    else
        for (const auto& area : areas) {
            picture.CopyToWindow(area);
            // Areas count from the upper edge here, but GLX counts from the lower: in 1080 rows,
            // an area at 100 that is 50 high goes to 930.
            _showPart({ area.X, size.Y - area.GetYMax(), area.Width, area.Height });
        }
}

}
