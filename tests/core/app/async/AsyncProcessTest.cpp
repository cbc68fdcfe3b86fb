/*
 * Checks how asynchronous processes are combined: in parallel, in sequence, by callbacks and
 * around a routine. Most tests steer two processes by hand, so they decide when a member ends,
 * fails or makes progress and then look at the whole. Errors are compared by their text, and the
 * log shows which of them were also reported. The routine test needs a world as well, because its
 * work goes on with the frames.
 */
#include "core/app/async/CompletedAsyncProcess.h"
#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/async/RoutineAsyncProcess.h"
#include "core/app/async/SimultaneousProcessesInstruction.h"
#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

namespace {

    // Ends when a test says so; until then its progress is whatever the test has set.
    class ManualProcess final : public BaseAsyncProcess {
    public:
        float GetProgress() const override { return IsCompleted() ? 1 : Progress; }
        void Complete() { OnCompleted(); }
        void Fail(const char* text)
        {
            // Reported silently, so an error made here doesn't turn up in the log and tests can
            // tell it from a thrown one.
            OnErrorOccured(std::make_exception_ptr(Engine::InvalidOperationError(text)), Report::Silent);
        }

        float Progress = 0;
    };

    // Rethrows the stored error to get at its text. Without an error the text is empty.
    std::string GetErrorText(const AsyncProcess& process)
    {
        try {
            if (process->GetError())
                std::rethrow_exception(process->GetError());
        } catch (const std::exception& error) {
            return error.what();
        }
        return {};
    }

}

class AsyncProcessTest : public testing::Test {
protected:
    LogWatch Log;
    std::shared_ptr<ManualProcess> First = std::make_shared<ManualProcess>();
    std::shared_ptr<ManualProcess> Second = std::make_shared<ManualProcess>();
};

TEST_F(AsyncProcessTest, AGroupFailsWhenAllOthersHaveEnded)
{
    // The null member is passed over; the group neither fails nor waits because of it.
    const auto group = ParallelAsyncProcess::Start({ First, nullptr, Second });
    First->Fail("broken");
    // The failure is held back while Second is still running.
    EXPECT_TRUE(group->IsWaiting());
    Second->Complete();
    EXPECT_EQ(GetErrorText(group), "broken");

    // Second has completed already, so after the retry the group waits for First alone.
    group->Retry();
    EXPECT_TRUE(group->IsWaiting());
    First->Complete();
    EXPECT_TRUE(group->IsCompleted());
    EXPECT_TRUE(ParallelAsyncProcess::Start({})->IsCompleted());
}

TEST_F(AsyncProcessTest, AHeavierMemberCountsForMore)
{
    // The null member's weight of 7 is left out: (1 × 1 + 3 × 0.5) / 4 = 0.625.
    const auto group = ParallelAsyncProcess::StartWeighted({ { First, 1 }, { nullptr, 7 }, { Second, 3 } });
    First->Complete();
    Second->Progress = 0.5f;
    EXPECT_FLOAT_EQ(group->GetProgress(), 0.625f);
    Second->Complete();
    EXPECT_TRUE(group->IsCompleted());
}

TEST_F(AsyncProcessTest, AllCallsMustAnswer)
{
    using Callback = SimultaneousProcessesInstruction::Callback;
    int completions = 0;
    SimultaneousProcessesInstruction all([&] { ++completions; });
    std::vector<Callback> working;
    // Both callbacks are kept and answered later, the second one first: the order of answers must
    // not matter.
    for (int i = 0; i < 2; ++i)
        all.SimultaneousCall([&](Callback done) { working.push_back(std::move(done)); });
    working[1]();
    EXPECT_TRUE(all.IsWaiting());
    working[0]();
    EXPECT_FALSE(all.IsWaiting());
    // This call answers before it returns, and the instruction, though already finished once,
    // completes a second time.
    all.SimultaneousCall([](const Callback& done) { done(); });
    EXPECT_EQ(completions, 2);
}

TEST_F(AsyncProcessTest, ASequenceStartsEachStepInsideTheEndOfTheOneBefore)
{
    bool hasStarted = false;
    const auto sequence = SequentialAsyncProcess::Start({
        { [] { return CompletedAsyncProcess::GetInstance(); }, 1 },
        { [this] { return First; }, 1 },
        { [] { return nullptr; }, 0 },
        { [&] { return hasStarted = true, Second; }, 2 },
    });
    // The weights add up to 4. The first step is done and First is half done, so the progress is
    // (1 + 0.5) / 4 = 0.375.
    First->Progress = 0.5f;
    EXPECT_FLOAT_EQ(sequence->GetProgress(), 0.375f);
    EXPECT_FALSE(hasStarted);
    // No frame passes here: this call goes on over the step that gives null and starts Second
    // before it returns.
    First->Complete();
    EXPECT_TRUE(hasStarted);
    Second->Complete();
    EXPECT_TRUE(sequence->IsCompleted());
}

TEST_F(AsyncProcessTest, AFailureStopsASequenceUntilItIsRetried)
{
    int starts = 0;
    const auto sequence = SequentialAsyncProcess::Start({
        { [this] { return First; } },
        { [&]() -> AsyncProcess {
            // The first start throws and the second gives null, which counts as a step that has
            // ended.
            if (++starts == 1)
                throw Engine::InvalidOperationError("thrown");
            return nullptr;
        } },
    });
    First->Fail("broken");
    EXPECT_EQ(GetErrorText(sequence), "broken");
    // The step after the failed one must not have been started.
    EXPECT_EQ(starts, 0);
    sequence->Retry();
    First->Complete();
    EXPECT_EQ(GetErrorText(sequence), "thrown");
    // An exception from a step's start is logged, while "broken" from First was silent and is
    // missing here.
    EXPECT_EQ(Log.Take(), std::vector<std::string> { "thrown" });
    sequence->Retry();
    EXPECT_TRUE(sequence->IsCompleted());
}

TEST_F(AsyncProcessTest, GroupsRunOnWhenNobodyHoldsThemAndLeaveNothingBehind)
{
    const auto alive = Engine::Object::CountAlive();
    int completions = 0;
    {
        const auto process = std::make_shared<ManualProcess>();
        // The test keeps no hold of the sequence, which must still live until its process has
        // ended.
        SequentialAsyncProcess::Start({ { [&] { return process; } } })->DoWhenCompleted([&] { ++completions; });
        process->Complete();
    }
    EXPECT_EQ(completions, 1);
    // The count is back at its old value, so the finished sequence has left no engine objects
    // alive.
    EXPECT_EQ(Engine::Object::CountAlive(), alive);
}

class RoutineOwner final : public Engine::Component {
public:
    Engine::Routine Work()
    {
        co_await Engine::NextFrame();
        // Read after the wait, so the flag counts as it is in the later frame and not at the
        // start.
        if (IsBroken)
            throw Engine::InvalidOperationError("broken");
    }

    bool IsBroken = false;
};
REGISTER_TYPE(RoutineOwner);

TEST_F(AsyncProcessTest, ARoutineEndsItsProcessHoweverItEnds)
{
    Engine::World world;
    auto& owner = Engine::SceneObject::Create("Owner").Add<RoutineOwner>();
    const auto start = [&] { return RoutineAsyncProcess::Start(owner, [&] { return owner.Work(); }); };

    const auto completing = start();
    EXPECT_TRUE(completing->IsWaiting());
    world.Frame();
    world.Frame();
    EXPECT_TRUE(completing->IsCompleted());

    owner.IsBroken = true;
    const auto failing = start();
    world.Frame();
    world.Frame();
    EXPECT_EQ(GetErrorText(failing), "broken");
    EXPECT_EQ(Log.Take().size(), 1u);

    const auto stopped = start();
    // Deactivating the owner ends its routine early. The process must then fail, or whoever waits
    // for it would wait forever.
    owner.GetObject().SetActive(false);
    EXPECT_FALSE(stopped->IsWaiting());
    EXPECT_TRUE(stopped->GetError());
    EXPECT_TRUE(start()->GetError()) << "it can't begin";
    EXPECT_TRUE(Log.Take().empty()) << "whoever waits for it hears of it";
}

}
