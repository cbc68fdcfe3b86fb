/*
 * Advances the time that a frame shares, either from the steady clock and the system's date or by
 * a fixed step.
 */
#include "engine/Clock.h"

#include <algorithm>
#include <chrono>

namespace Morvane::Engine {

double Clock::GetRealTime()
{
    using namespace std::chrono;
    static const auto start = steady_clock::now();
    return duration<double>(steady_clock::now() - start).count();
}

void Clock::SetFixedStep(std::optional<float> seconds)
{
    _fixedStep = seconds;
    // Otherwise the first frame after a fixed step would count all the real time that passed
    // meanwhile.
    _lastReal = GetRealTime();
}

void Clock::MoveForward(TimeSpan by)
{
    _lead = _lead + by;
    // Dates move within this frame already; under a fixed step, which ignores the lead, this line
    // alone moves them.
    _utcNow = _utcNow + by;
}

void Clock::BeginFrame()
{
    ++_frame;
    if (_fixedStep) {
        _elapsed = _unscaledDelta = *_fixedStep;
        _utcNow = _utcNow + TimeSpan::FromSeconds(*_fixedStep);
    } else {
        const double now = GetRealTime();
        _elapsed = float(now - _lastReal);
        _unscaledDelta = std::min(_elapsed, LongestDelta);
        _lastReal = now;
        _utcNow = DateTime::ReadUtcNow() + _lead;
    }
    _delta = _unscaledDelta * _scale;
    _time += _delta;
}

void Clock::Reset()
{
    _delta = _unscaledDelta = _elapsed = 0;
    _time = 0;
    _frame = 0;
    _scale = 1;
    _lastReal = GetRealTime();
    _utcNow = DateTime::ReadUtcNow();
    _lead = {};
}

}
