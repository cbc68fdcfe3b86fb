#pragma once

#include "engine/DateTime.h"

#include <cstdint>
#include <optional>

namespace Morvane::Engine {

/// The time of the frame: read once when the frame begins, the same for everybody within it.
class Clock {
public:
    /// Seconds since the last frame, times the time scale.
    static float GetDelta() { return _delta; }
    static float GetUnscaledDelta() { return _unscaledDelta; }
    /// The same, but a stall and the long frames of a hidden window count in full.
    static float GetElapsed() { return _elapsed; }
    /// Game time since the start, times the scale that held meanwhile.
    static double GetTime() { return _time; }
    static uint64_t GetFrame() { return _frame; }
    static DateTime GetUtcNow() { return _utcNow; }
    /// Seconds since the start, read anew and never scaled.
    static double GetRealTime();

    static float GetScale() { return _scale; }
    static void SetScale(float scale) { _scale = scale; }

    /// Length of a step of the fixed updates.
    static constexpr float FixedDelta = 0.02f;
    /// A longer frame counts as this long, so that nothing jumps after a stall.
    static constexpr float LongestDelta = 0.1f;

    /// With a fixed step the game no longer looks at the real clock: each frame lasts that long, dates included.
    static void SetFixedStep(std::optional<float> seconds);
    static std::optional<float> GetFixedStep() { return _fixedStep; }
    /// The date from which a fixed step counts on.
    static void SetUtcNow(DateTime now) { _utcNow = now; }
    /// Dates run ahead of the system's clock by so much more, until the game ends.
    static void MoveForward(TimeSpan by);

private:
    friend class World;

    static void BeginFrame();
    static void Reset();

    static inline float _delta = 0;
    static inline float _unscaledDelta = 0;
    static inline float _elapsed = 0;
    static inline double _time = 0;
    static inline double _lastReal = 0;
    static inline uint64_t _frame = 0;
    static inline float _scale = 1;
    static inline std::optional<float> _fixedStep;
    static inline DateTime _utcNow;
    static inline TimeSpan _lead;
};

}
