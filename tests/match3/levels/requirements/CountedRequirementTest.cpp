/*
 * Checks how a counted goal changes in two steps: a change is announced first and takes effect
 * when the last hold on it is let go. In between, the goal already knows whether it is going to be
 * reached, while its counter stands still. The fixture writes each event into one string, so the
 * tests can compare the order as well as the values.
 */
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

namespace {

    class Bones final : public CountedRequirement {
    public:
        explicit Bones(int count) { _requiredCount = count; }
        // Not needed here, as the tests build the instance themselves.
        std::shared_ptr<RequirementInstance> CreateInstance(Core::Instantiator&) override { return nullptr; }
    };

    /// A goal for three bones that writes down what it says.
    class CountedRequirementTest : public testing::Test {
    protected:
        CountedRequirementTest()
        {
            Subscriptions.push_back(Goal.Reaching.Add([this](RequirementInstance&) { Events += "reaching "; }));
            Subscriptions.push_back(Goal.Changed.Add(
                [this](Requirement::ModificationType) { Events += std::to_string(Goal.GetCounter()) + ' '; }));
            Subscriptions.push_back(Goal.Reached.Add([this](RequirementInstance&) { Events += "reached "; }));
        }

        LogWatch Log;
        // Has to stand before Goal, which is built from it.
        Bones Asset { 3 };
        CountedRequirementInstance Goal { Asset };
        std::vector<Engine::Subscription> Subscriptions;
        std::string Events;
    };

}

TEST_F(CountedRequirementTest, AHeldChangeIsSeenAtOnceAndCountsWhenItIsLetGo)
{
    Goal.SetCounter(2);
    Events.clear();
    // The amount is cut to what is missing: three are asked for at a counter of 2, and the change
    // is 1.
    auto flight = Goal.StartCounterChange(3);
    EXPECT_EQ(Events, "reaching ");
    EXPECT_TRUE(Goal.IsReaching());
    EXPECT_FALSE(Goal.IsReached());
    EXPECT_FALSE(Goal.IsStable());
    // Progress takes in the held change: (2 + 1) / 3.
    EXPECT_EQ(Goal.GetNormalizedProgress(), 1);

    // The value is compared with the counter, not with the 3 it is heading for, so the open change
    // stays as it is.
    Goal.SetCounter(2);
    EXPECT_EQ(Goal.GetCounterChangeDiff(), 1) << "the counter is 2 still: that changes nothing";

    flight.Release();
    EXPECT_EQ(Events, "reaching 3 reached ");
    EXPECT_FALSE(Goal.IsReaching());
    EXPECT_TRUE(Goal.IsStable());
}

TEST_F(CountedRequirementTest, ChangesEndInAnyOrderAndInsideEachOther)
{
    auto first = Goal.StartCounterChange(1);
    auto second = Goal.StartCounterChange(1);
    EXPECT_EQ(Goal.GetCounterChangeDiff(), 2);

    // The second one's end lets go of the first, and starts a third.
    const auto chain = Goal.Changed.Add([&](Requirement::ModificationType) {
        // The hold must already test as empty when the nested Changed arrives; that is how the
        // inner call gets to the other branch. The counter goes 1, 2, 3 in calls nested in each
        // other, and as each of the three ends finds it at 3, "reached" is written three times.
        if (first)
            first.Release();
        else if (Goal.GetCounter() == 2)
            Goal.SetCounter(3);
    });
    second.Release();
    EXPECT_EQ(Goal.GetCounter(), 3);
    EXPECT_TRUE(Goal.IsStable());
    EXPECT_EQ(Events, "1 2 reaching 3 reached reached reached ") << "each change ends inside the one before";
}

TEST_F(CountedRequirementTest, AListenerMayHoldAChangeOfAnother)
{
    Core::Hold presentation;
    const auto holding = Goal.CounterChanging.Add([&](int value, Core::Hold& change) {
        EXPECT_EQ(value, 1);
        // The lock outlives the handler, so the change stays open after SetCounter has returned.
        presentation = change.Lock();
    });
    Goal.SetCounter(1);
    EXPECT_EQ(Goal.GetCounter(), 0);
    presentation.Release();
    EXPECT_EQ(Goal.GetCounter(), 1);
}

TEST_F(CountedRequirementTest, AFailingListenerLeavesNoChangeBehind)
{
    const auto failing =
        Goal.CounterChanging.Add([](int, Core::Hold&) { throw Engine::InvalidOperationError("no such flight"); });
    // The error ends up in the log and does not leave SetCounter, and the change is completed in
    // spite of it.
    Goal.SetCounter(1);
    EXPECT_EQ(Log.Take(), std::vector<std::string> { "no such flight" });
    EXPECT_EQ(Goal.GetCounter(), 1);
    EXPECT_TRUE(Goal.IsStable());
}

TEST_F(CountedRequirementTest, ProgressIsShownToOneDecimalPlace)
{
    Goal.SetCounter(1);
    EXPECT_FLOAT_EQ(Goal.GetProgressPercentage(), 33.3f);
    Bones nothing(0);
    // A goal that asks for nothing counts as complete; there is no division by its zero.
    EXPECT_EQ(CountedRequirementInstance(nothing).GetProgressPercentage(), 100);
}

}
