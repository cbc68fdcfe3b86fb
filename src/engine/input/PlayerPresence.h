#pragma once

#include "engine/Clock.h"
#include "engine/World.h"

namespace Morvane::Engine {

/// Knows whether the player is there. Whoever hears from him notes it here: the window, the pointers, the keyboard.
class PlayerPresence final : public FrameSystem {
public:
    void Note() { _secondsAway = 0; }
    /// Since the player last did anything; never scaled.
    double GetSecondsAway() const { return _secondsAway; }

private:
    void OnInput() override { _secondsAway += Clock::GetElapsed(); }

    double _secondsAway = 0;
};

}
