#pragma once

namespace Morvane::Engine {

/// How quickly frames follow each other. The window's loop keeps to it.
struct FramePace {
    static inline int FramesPerSecond = 60; ///< at most
    /// The screen sets the pace, so that a rate between its own and half of it would only stutter.
    static inline bool IsSetByScreen = false;
    /// Something is loading that the player waits for: frames follow at once, and few of them are drawn.
    static inline bool IsHurried = false;
    /// Nothing moves or nobody looks, and frames come seldom.
    static inline bool IsResting = false;
};

}
