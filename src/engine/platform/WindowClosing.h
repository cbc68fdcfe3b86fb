#pragma once

#include "engine/Event.h"
#include "engine/Log.h"
#include "engine/World.h"

namespace Morvane::Engine {

/// Lets the game ask first when the player closes its window.
class WindowClosing final : public FrameSystem {
public:
    /// Whoever asks the player now sets the flag: then the window stays.
    Event<bool& /*isAsked*/> Requested;

    bool IsAllowed() const
    {
        bool isAsked = false;
        try {
            Requested.Raise(isAsked);
        } catch (...) {
            Log::CurrentException(this);
        }
        return !isAsked;
    }
};

}
