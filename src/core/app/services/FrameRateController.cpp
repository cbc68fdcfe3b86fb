/*
 * Measures how many frames are drawn in each second and moves the target rate towards what the
 * device manages. OnWake sizes the counters, OnUpdate fills one slot per second, and once the
 * interval is full UpdateFrameRate averages the best slots and lets ChooseFrameRate decide. A
 * change is logged, raised as an event and then applied. The target is kept through the save
 * group.
 */
#include "core/app/services/FrameRateController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingPrioritySystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/graphics/FramePace.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <numeric>
#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(FrameRateController);

void FrameRateController::Describe(Engine::TypeBuilder<FrameRateController>& type)
{
    type.Field("_frameRateAnalyzeInterval", &FrameRateController::_frameRateAnalyzeInterval)
        .Field("_intervalPercentile", &FrameRateController::_intervalPercentile)
        .Field("_frameRateDecreaseThreshold", &FrameRateController::_frameRateDecreaseThreshold)
        .Field("_frameRateIncreaseThreshold", &FrameRateController::_frameRateIncreaseThreshold)
        .Field("_frameRateIncreaseDelta", &FrameRateController::_frameRateIncreaseDelta)
        .Field("_minFrameRate", &FrameRateController::_minFrameRate)
        .Field("_maxFrameRate", &FrameRateController::_maxFrameRate);
}

void FrameRateController::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_loadingPrioritySystem, _saveGroup);
}

void FrameRateController::Init() { _saveGroup->RegisterSynchronizable("FrameRateController", *this); }

void FrameRateController::Sync(State& state) { state.Sync("TargetFPS", _currentFrameRate); }

void FrameRateController::OnWake()
{
    // A negative rate means that none has been chosen yet, so the start is at the maximum.
    SetFrameRate(_currentFrameRate < 0 ? _maxFrameRate : _currentFrameRate);
    // At least one slot, even for an interval of zero or less, since OnUpdate indexes the list.
    _frameCounters.assign(size_t(std::max(1, _frameRateAnalyzeInterval)), 0);
}

void FrameRateController::SetFrameRate(int frameRate)
{
    _currentFrameRate = frameRate;
    // When the screen sets the pace, the maximum is asked for, while _currentFrameRate still holds
    // the chosen rate.
    Engine::FramePace::FramesPerSecond = Engine::FramePace::IsSetByScreen ? _maxFrameRate : frameRate;
}

void FrameRateController::OnUpdate()
{
    // A game that loads or rests is slower than it need be.
    if (_loadingPrioritySystem->GetCurrentPriority() != LoadingPriority::Low || Engine::FramePace::IsResting)
        return;
    // Has to come before the counting: it resets _timer, which would otherwise index past the last
    // slot.
    if (_timer >= float(_frameCounters.size()))
        UpdateFrameRate();
    ++_frameCounters[size_t(_timer)];
    _timer += Engine::Clock::GetUnscaledDelta();
}

void FrameRateController::UpdateFrameRate()
{
    _timer = 0;
    auto best = _frameCounters;
    std::ranges::sort(best, std::greater());
    // Rounded down, but at least one slot: 10 slots at 85 percent give 850 / 100 = 8, so the two
    // slowest seconds do not count.
    best.resize(std::clamp<size_t>(best.size() * size_t(std::max(0, _intervalPercentile)) / 100, 1, best.size()));
    const int average = std::accumulate(best.begin(), best.end(), 0) / int(best.size());
    // Zeroes the slots for the next interval, before the early return below, and keeps the old
    // counts in their order for the log.
    const auto counted = std::exchange(_frameCounters, std::vector<int>(_frameCounters.size()));

    const int previous = _currentFrameRate;
    const int chosen = ChooseFrameRate(average);
    if (chosen == previous)
        return;
    Engine::Log::Information(std::string("Frame rate ") + (chosen < previous ? "decreased" : "increased") +
        " from: " + std::to_string(previous) + " to: " + std::to_string(chosen));
    if (chosen < previous)
        Engine::Log::Information(fmt::format("Frames per seconds during interval: {}", fmt::join(counted, ", ")));
    // Raised before the new rate is set, so a handler that calls GetFrameRate still gets the old
    // one. After the sorting, back is the lowest and front the highest of the kept seconds.
    OnFrameRateChanged.Raise(chosen, previous, average, best.back(), best.front());
    SetFrameRate(chosen);
}

int FrameRateController::ChooseFrameRate(int average) const
{
    // A drop goes straight to the average, a rise by one step. With the default settings and a
    // target of 60, an average of 54 lowers it to 54, 55 to 57 keep it, and 58 asks for 70, which
    // is cut to 60.
    if (average < _currentFrameRate - _frameRateDecreaseThreshold)
        return std::max(average, _minFrameRate);
    if (average >= _currentFrameRate - _frameRateIncreaseThreshold)
        return std::min(_currentFrameRate + _frameRateIncreaseDelta, _maxFrameRate);
    return _currentFrameRate;
}

}
