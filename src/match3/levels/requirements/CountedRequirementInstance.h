#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "match3/levels/requirements/CountedRequirement.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Match3 {

/// Counts in two steps. A change is announced at once, so that the game knows what is coming, and becomes part of the
/// counter when everybody who presents it has let go: a chip that flies to the goal, for instance.
class CountedRequirementInstance : public RequirementInstance {
public:
    explicit CountedRequirementInstance(CountedRequirement& requirement)
        : RequirementInstance(requirement)
    {
    }

    virtual int GetRequiredCount() const { return GetCountedRequirement().GetRequiredCount(); }
    /// The fewer are left, the nearer is the goal.
    virtual bool IsCountedDown() const { return false; }

    /// Without the changes under way.
    int GetCounter() const { return _counter; }
    /// Nothing when that is the counter already.
    void SetCounter(int value);
    /// The same, for whoever presents the change himself: it waits for this hold too. Empty without a change.
    Core::Hold StartCounterChange(int value);
    /// The sum of the changes under way.
    int GetCounterChangeDiff() const { return _counterChangeDiff; }
    /// A change begins. Lock the hold to keep the counter as it is for some time.
    Engine::Event<int /*value*/, Core::Hold&> CounterChanging;

    bool IsReaching() const override;
    bool IsReached() const override { return _counter >= GetRequiredCount(); }
    bool IsStable() const override { return _counterChangeDiff == 0; }
    float GetNormalizedProgress() const override;
    void SetReached() override { SetCounter(GetRequiredCount()); }

    void Close() override;
    void Dispose() override;

protected:
    /// Asked when the counter has its new value.
    virtual Requirement::ModificationType CalculateModificationType(int /*diff*/) const
    {
        return Requirement::ModificationType::Changed;
    }
    /// The counter as it will be.
    int GetExpectedCounter() const { return _counter + _counterChangeDiff; }

private:
    const CountedRequirement& GetCountedRequirement() const
    {
        return static_cast<const CountedRequirement&>(GetBaseRequirement());
    }
    void CommitCounterChange(int diff);

    int _counter = 0;
    int _counterChangeDiff = 0;
    bool _isClosed = false;
    /// Nothing counts any more once the level is being taken down.
    bool _isDisposed = false;
};

}
