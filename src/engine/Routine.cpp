#include "engine/Routine.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/RoutineList.h"
#include "engine/SceneObject.h"

#include <utility>

namespace Morvane::Engine {

std::coroutine_handle<> Routine::FinalStep::await_suspend(Handle ended) noexcept
{
    auto& promise = ended.promise();
    if (!promise.Outer)
        return std::noop_coroutine();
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
    return { { Wait::Phase::Routines, [end] { return Clock::GetTime() >= end - 1e-6; } } };
}

Detail::WaitAwaiter Finished(const IWaitable& waitable)
{
    return { { Wait::Phase::Routines, [&waitable] { return !waitable.IsWaiting(); } } };
}

Detail::WaitAwaiter Finished(std::shared_ptr<const IWaitable> waitable)
{
    return { { Wait::Phase::Routines, [waitable] { return !waitable || !waitable->IsWaiting(); } } };
}

Detail::WaitAwaiter Finished(RoutineHandle routine)
{
    return { { Wait::Phase::Routines, [routine] { return !routine.IsRunning(); } } };
}

RunningRoutine::RunningRoutine(Component& owner, Routine routine)
    : Owner(&owner)
    , Root(std::move(routine))
    , Current(Root._handle)
{
    Current.promise().Running = this;
}

bool RunningRoutine::IsDue()
{
    try {
        return !Waiting.IsOver || Waiting.IsOver();
    } catch (...) {
        Log::CurrentException(Owner);
        End();
        return false;
    }
}

bool RunningRoutine::HasEnded() const { return !Root._handle || Root._handle.done(); }

void RunningRoutine::Resume()
{
    IsResuming = true;
    Current.resume();
    IsResuming = false;
    if (!HasEnded())
        return;
    if (const auto error = Root._handle.promise().Error) {
        try {
            std::rethrow_exception(error);
        } catch (...) {
            Log::CurrentException(Owner);
        }
    }
}

void RunningRoutine::End()
{
    IsStopped = true;
    if (!IsResuming) {
        const Routine ended(std::move(Root));
        Root = Routine(nullptr);
    }
}

std::shared_ptr<RunningRoutine> RoutineList::Start(Component& owner, Routine routine)
{
    const auto running = std::make_shared<RunningRoutine>(owner, std::move(routine));
    _routines.push_back(running);
    running->Resume();
    if (running->IsStopped || running->HasEnded())
        running->End();
    return running;
}

void RoutineList::EndInactive()
{
    for (size_t i = 0; i < _routines.size(); ++i)
        if (auto& routine = *_routines[i]; !routine.IsStopped && !routine.Owner->GetObject().IsActive())
            routine.End();
}

void RoutineList::EndAll(const Component& owner)
{
    for (size_t i = 0; i < _routines.size(); ++i)
        if (auto& routine = *_routines[i]; routine.Owner == &owner)
            routine.End();
}

void RoutineList::Resume(enum Wait::Phase phase)
{
    const auto frame = Clock::GetFrame();
    const size_t count = _routines.size(); // those started meanwhile wait for the next time
    for (size_t i = 0; i < count; ++i) {
        RunningRoutine& routine = *_routines[i];
        if (routine.IsStopped || routine.IsResuming || routine.Waiting.Phase != phase)
            continue;
        if (phase == Wait::Phase::Routines && routine.WaitFrame == frame)
            continue;
        if (!routine.IsDue())
            continue;
        routine.Resume();
        if (routine.IsStopped || routine.HasEnded())
            routine.End();
    }
    std::erase_if(_routines, [](const auto& routine) { return routine->IsStopped; });
}

}
