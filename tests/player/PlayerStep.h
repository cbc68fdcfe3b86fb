#pragma once

#include "engine/Vector.h"

#include <string>
#include <string_view>
#include <vector>

namespace Morvane {

/// One thing that happens to the game from outside, with all that is needed to let it happen again.
struct PlayerStep {
    enum class Kind {
        Wait,
        Touch, ///< a finger comes down, goes its way and is lifted
        Grab, ///< the same, but it stays down
        Drop, ///< it is lifted at the end of its way, if it is still down
        Scroll, ///< `Value` steps of the wheel, where the way begins
        Type,
        Press, ///< an editing key, by its number
        Focus, ///< the window gets (1) or loses (0) it
        Show, ///< the window is shown (1) or minimised (0)
        Resize, ///< to the only place of the way
        Pace, ///< from now on the game draws `Value` frames in a second
        Clock, ///< is put on by `Value` seconds, or back
        Give, ///< `Value` more of the item that the text names, or fewer
        Strew, ///< puts `Value` pairs of special chips on the level's board
        Close, ///< the window's cross, after which the game may ask something first
        Signal, ///< somebody asks it to end, by the signal's number
        Kill, ///< and does not ask
    };
    /// Where a finger is after so many frames, in the window's pixels.
    struct Place {
        int Frames = 0;
        Engine::Vector2Int Point;
    };

    Kind Done = Kind::Touch;
    int Value = 0; ///< the finger's number for all that a finger does: 0 is the mouse
    std::vector<Place> Way = {};
    std::string Text = {};
    int Frames = 0; ///< that pass afterwards

    /// "Touch 0 12 288,512 Way 5 300,512".
    std::string ToText() const;
    /// Throws a FormatError.
    static PlayerStep Parse(std::string_view line);
};

}
