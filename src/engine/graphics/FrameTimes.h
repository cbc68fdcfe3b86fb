#pragma once

#include <filesystem>
#include <string>

namespace Morvane::Engine {

/// Writes down how long each frame took, what it spent its time on, and what made the picture change. Costs nothing
/// until it is opened.
class FrameTimes final {
public:
    enum class Part { Waiting, Input, Loading, Game, Triangles, Pictures, Painting, Showing };

    /// From now to its end time goes to this part, and no longer to the one around it.
    class Span final {
    public:
        explicit Span(Part part)
            : _outer(_isOpen ? Switch(part) : part)
        {
        }
        ~Span()
        {
            if (_isOpen)
                Switch(_outer);
        }
        Span(const Span&) = delete;

    private:
        Part _outer;
    };

    /// A table with a row for each frame that was drawn, or would have been late.
    static void Open(const std::filesystem::path& file);
    static bool IsOpen() { return _isOpen; }
    /// `changed` is the first object that looks different; empty when nothing was drawn.
    static void EndFrame(const std::string& changed);
    /// Also logs how many frames were slow.
    static void Close();

private:
    static Part Switch(Part part);

    static inline bool _isOpen = false;
};

}
