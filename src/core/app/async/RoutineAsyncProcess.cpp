/*
 * Runs a routine on its owner component and turns its outcome into the end of a process. Start and
 * Retry both go through Begin, which fails the process at once when the owner's object is
 * inactive. The process keeps _routine so that a retry can make a fresh one.
 */
#include "core/app/async/RoutineAsyncProcess.h"

#include "engine/Error.h"
#include "engine/Log.h"

namespace Morvane::Core {

std::shared_ptr<RoutineAsyncProcess> RoutineAsyncProcess::Start(Engine::Component& owner, MakeRoutine routine)
{
    const auto process = std::make_shared<RoutineAsyncProcess>();
    process->_owner = owner;
    process->_routine = std::move(routine);
    process->Begin();
    return process;
}

void RoutineAsyncProcess::Retry()
{
    BaseAsyncProcess::Retry();
    Begin();
}

void RoutineAsyncProcess::Begin()
{
    if (_owner->GetObject().IsActive())
        _owner->Start(Run(std::static_pointer_cast<RoutineAsyncProcess>(shared_from_this())));
    else
        GiveUp();
}

void RoutineAsyncProcess::GiveUp()
{
    OnErrorOccured(
        std::make_exception_ptr(Engine::InvalidOperationError("The object that ran the process was switched off")),
        Report::Silent); // whoever waits hears of it
}

Engine::Routine RoutineAsyncProcess::Run(std::shared_ptr<RoutineAsyncProcess> process)
{
    // The destructor also runs when the routine is destroyed while suspended, and then fails the
    // process, which would otherwise wait for ever.
    struct Ending {
        RoutineAsyncProcess& Process;
        ~Ending()
        {
            if (!Process.IsWaiting())
                return;
            try {
                Process.GiveUp();
            } catch (...) {
                Engine::Log::CurrentException();
            }
        }
    } const ending { *process };

    std::exception_ptr error;
    try {
        co_await process->_routine();
    } catch (...) {
        error = std::current_exception();
    }
    // Outside the try, so that an exception from a handler is not taken for one of the routine.
    if (error)
        process->OnErrorOccured(error);
    else
        process->OnCompleted();
}

}
