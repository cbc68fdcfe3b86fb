/*
 * Connects coroutines to the RunningRoutine that resumes them. Entering or finishing a nested
 * routine moves `Current` and hands control over directly, while a wait stores its condition and
 * frame there for RoutineList::Resume to test later.
 */
#include "engine/Routine.h"

#include "engine/Clock.h"
#include "engine/RoutineList.h"

#include <utility>

namespace Morvane::Engine {

std::coroutine_handle<> Routine::FinalStep::await_suspend(Handle ended) noexcept
{
    auto& promise = ended.promise();
    if (!promise.Outer)
        return std::noop_coroutine();
    // `Current` changes before control goes back, so that the next resume reaches the outer
    // routine and not the ended one.
    promise.Running->Current = promise.Outer;
    return promise.Outer;
}

std::coroutine_handle<> Routine::Nested::await_suspend(Handle outer)
{
    auto& promise = Inner.promise();
    promise.Outer = outer;
    promise.Running = outer.promise().Running;
    promise.Running->Current = Inner;
    return Inner;
}

bool RoutineHandle::IsRunning() const
{
    const auto routine = _routine.lock();
    return routine && !routine->IsStopped && !routine->HasEnded();
}

void Detail::BeginWait(Routine::Handle routine, Wait wait)
{
    auto& running = *routine.promise().Running;
    running.Waiting = std::move(wait);
    running.WaitFrame = Clock::GetFrame();
}

float Detail::FrameAwaiter::await_resume() const { return Clock::GetDelta(); }

Detail::WaitAwaiter Seconds(float seconds)
{
    const double end = Clock::GetTime() + seconds;
    // The tolerance absorbs rounding: with `end` at 2.5, a clock at 2.4999995 is late enough.
    return { { Wait::Phase::Routines, [end] { return Clock::GetTime() >= end - 1e-6; } } };
}

Detail::WaitAwaiter Finished(const IWaitable& waitable)
{
    return { { Wait::Phase::Routines, [&waitable] { return !waitable.IsWaiting(); } } };
}

Detail::WaitAwaiter Finished(std::shared_ptr<const IWaitable> waitable)
{
    // The captured copy keeps the object alive during the wait; null counts as finished.
    return { { Wait::Phase::Routines, [waitable] { return !waitable || !waitable->IsWaiting(); } } };
}

Detail::WaitAwaiter Finished(RoutineHandle routine)
{
    return { { Wait::Phase::Routines, [routine] { return !routine.IsRunning(); } } };
}

}
