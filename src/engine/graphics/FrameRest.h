#pragma once

namespace Morvane::Engine {

/// Decides how long the window's loop rests after a frame, and when memory goes back to the system: the less there is
/// to see and the longer nobody acts, the less the game does.
class FrameRest final {
public:
    // The loop tells how things stand, then asks.
    double SecondsAway = 0; ///< since the player last did anything
    bool IsInBackground = false; ///< he works in another window
    bool IsHidden = false; ///< this one is not seen at all
    int StillFrames = 0; ///< since the picture last changed, or the window heard anything

    /// Nobody seems to be there.
    bool IsAlone() const;
    /// What loading and playing have left over can go: true once, as soon as nobody acts any more.
    bool IsMemoryDue();
    /// Frames come seldom, see FramePace.
    bool IsResting() const;
    /// Until the next frame, when the last one began so long ago.
    int GetMilliseconds(double secondsPassed) const;
    /// Whether a moving picture would be drawn now, however hurried the frames are.
    bool IsPictureDue(double secondsPassed) const { return GetMillisecondsLeft(secondsPassed) == 0; }

private:
    bool IsQuiet() const;
    bool IsStill() const;
    int GetFrameRate() const;
    int GetMillisecondsLeft(double secondsPassed) const;

    bool _wasQuiet = false;
};

}
