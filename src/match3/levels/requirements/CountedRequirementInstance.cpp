/*
 * Keeps the committed counter apart from the sum of changes under way. `StartCounterChange` adds
 * to the sum and returns a hold whose end calls `CommitCounterChange`, which moves the difference
 * into the counter. Closing stops new changes but lets running ones commit; disposal stops both.
 */
#include "match3/levels/requirements/CountedRequirementInstance.h"

#include <algorithm>

namespace Morvane::Match3 {

void CountedRequirementInstance::SetCounter(int value)
{
    if (auto change = StartCounterChange(value))
        change.Release();
}

Core::Hold CountedRequirementInstance::StartCounterChange(int value)
{
    if (value == _counter || _isClosed || _isDisposed)
        return {};
    // Taken from the committed counter, so changes under way add up: at 3, two requests for 4 lead
    // to an expected 5.
    const int diff = value - _counter;
    auto change = Core::Defer(Engine::Handler<>(*this, [this, diff] { CommitCounterChange(diff); }));
    // Comes before the announcements, so that listeners already see the new expected value.
    _counterChangeDiff += diff;
    OnChanging();
    CounterChanging.Raise(value, change);
    return change;
}

void CountedRequirementInstance::CommitCounterChange(int diff)
{
    if (_isDisposed)
        return;
    _counterChangeDiff -= diff;
    _counter += diff;
    OnChanged(CalculateModificationType(diff));
}

bool CountedRequirementInstance::IsReaching() const
{
    return !IsReached() && GetExpectedCounter() >= GetRequiredCount();
}

float CountedRequirementInstance::GetNormalizedProgress() const
{
    const int required = GetRequiredCount();
    // With 3 counted, 2 under way and 10 required, the progress is 0.5.
    return required == 0 ? 1 : std::min(1.f, float(GetExpectedCounter()) / float(required));
}

void CountedRequirementInstance::Close()
{
    RequirementInstance::Close();
    _isClosed = true;
}

void CountedRequirementInstance::Dispose()
{
    RequirementInstance::Dispose();
    _isDisposed = true;
}

}
