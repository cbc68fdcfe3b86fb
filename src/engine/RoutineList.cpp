/*
 * Keeps the started routines and drives them from wait to wait. Start runs a routine up to its
 * first wait; each Resume call then continues the entries of one phase whose wait is over. Ending
 * marks an entry as stopped, and the entry stays in the list until the sweep at the end of Resume,
 * so that indexes hold while routines start or end others.
 */
#include "engine/RoutineList.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"

#include <utility>

namespace Morvane::Engine {

RunningRoutine::RunningRoutine(Component& owner, Routine routine)
    : Owner(&owner)
    , Root(std::move(routine))
    , Current(Root._handle)
{
    // The coroutine keeps this address, so the object must stay in place.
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
    // While this is set, End only marks the routine, because a running coroutine must not be
    // destroyed. The caller in RoutineList calls End again afterwards.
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
        // `Root` is emptied before the coroutine dies, so End called again by a destructor of its
        // locals finds nothing to destroy.
        const Routine ended(std::move(Root));
        Root = Routine(nullptr);
    }
}

std::shared_ptr<RunningRoutine> RoutineList::Start(Component& owner, Routine routine)
{
    const auto running = std::make_shared<RunningRoutine>(owner, std::move(routine));
    // Listed before it runs, so that EndAll called from its first steps finds it.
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
        // Waits for the end of the frame skip this test and can end in the frame in which they
        // began.
        if (phase == Wait::Phase::Routines && routine.WaitFrame == frame)
            continue;
        if (!routine.IsDue() || routine.IsStopped) // by its own condition
            continue;
        routine.Resume();
        if (routine.IsStopped || routine.HasEnded())
            routine.End();
    }
    std::erase_if(_routines, [](const auto& routine) { return routine->IsStopped; });
}

}
