/*
 * Keeps a label in step with the counter of a requirement. UpdateModel compares the counter with
 * the count last rested at and starts a run between the two; each step goes through ShowCount, and
 * the end through OnCountShown, which stores the new resting count and reports progress.
 */
#include "match3/presentation/hud/CountedRequirementInstanceCounterPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/LevelBuilder.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(CountedRequirementInstanceCounterPresenter);

void CountedRequirementInstanceCounterPresenter::Describe(
    Engine::TypeBuilder<CountedRequirementInstanceCounterPresenter>& type)
{
    using Self = CountedRequirementInstanceCounterPresenter;
    type.Field("_reachedStateFormat", &Self::_reachedStateFormat)
        .Field("_notReachedStateFormat", &Self::_notReachedStateFormat)
        .Field("_counterText", &Self::_counterText)
        .Field("_incrementTweener", &Self::_incrementTweener)
        .Field("_decrementTweener", &Self::_decrementTweener)
        .Field("_incrementCompleted", &Self::_incrementCompleted);
}

void CountedRequirementInstanceCounterPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _levelBuilder = container.ResolveOptional<LevelBuilder>();
}

void CountedRequirementInstanceCounterPresenter::OnModelAttached()
{
    RequirementInstancePresenter::OnModelAttached();
    // A model of another kind leaves this null, and UpdateModel then returns before anything is
    // shown.
    _instance = dynamic_cast<CountedRequirementInstance*>(GetSourceModel().Get());
    if (_levelBuilder)
        _levelBuilder->LevelLoaded.Add(
            WhilePresenting(this), &CountedRequirementInstanceCounterPresenter::OnLevelLoaded);
    _currentCount = _instance ? _instance->GetCounter() : 0;
}

void CountedRequirementInstanceCounterPresenter::OnModelDetaching()
{
    // No run may outlive the model, since ShowCount and OnCountShown use _instance without a
    // check.
    _incrementTweener.Stop();
    _decrementTweener.Stop();
}

void CountedRequirementInstanceCounterPresenter::OnLevelLoaded()
{
    // Taking over the counter first makes both counts equal in UpdateModel, so a freshly loaded
    // level shows its number at once instead of running to it.
    if (_instance)
        _currentCount = _instance->GetCounter();
    UpdateModel();
}

void CountedRequirementInstanceCounterPresenter::UpdateModel()
{
    if (!_instance)
        return;
    const int count = _instance->GetCounter();
    // Both stop before a new run, as two at a time would write to the same label. _currentCount
    // does not move during a run, so after an interruption the next one is again given the last
    // resting count.
    _incrementTweener.Stop();
    _decrementTweener.Stop();
    if (count == _currentCount)
        return ShowCount(float(count));
    using Self = CountedRequirementInstanceCounterPresenter;
    (count > _currentCount ? _decrementTweener : _incrementTweener)
        .Start(*this, _currentCount, count, { this, &Self::ShowCount }, { this, &Self::OnCountShown });
}

void CountedRequirementInstanceCounterPresenter::OnCountShown()
{
    const int last = std::exchange(_currentCount, _instance->GetCounter());
    // Steps away from the goal stay silent. Counting down from 10 to 9 is progress and goes on;
    // from 9 to 10 returns here. For a goal that counts up it is the other way round.
    if (_instance->IsCountedDown() ? _currentCount > last : _currentCount < last)
        return;
    _incrementCompleted.Raise();
    IncrementCompleted.Raise();
}

void CountedRequirementInstanceCounterPresenter::ShowCount(float count)
{
    if (!_counterText)
        return;
    // Fractions are cut off: at 6.9 of 20 the count is still 6, with 14 left.
    const int counted = int(count);
    const int required = _instance->GetRequiredCount();
    // This asks the instance, not the running number, so the format of a reached goal can apply
    // while the number is still on its way.
    const auto& format = _instance->IsReached() ? _reachedStateFormat : _notReachedStateFormat;
    // A goal that clears the board counts down what is left.
    const int left = required > 0 ? required - counted : counted;
    _counterText->SetText(Engine::FormatText(format, counted, required, left));
}

}
