/*
 * Keeps the state of a process: waiting, failed or completed. A failure can be taken back with
 * Retry, which keeps the error handlers for the next attempt, while completion is final and drops
 * them. The state is set before handlers are called, so one that asks or subscribes meanwhile
 * finds the new state.
 */
#include "core/app/async/BaseAsyncProcess.h"

#include "engine/Error.h"
#include "engine/Log.h"

#include <utility>

namespace Morvane::Core {

void BaseAsyncProcess::DoWhenCompleted(Engine::Handler<> action)
{
    if (_isCompleted)
        action();
    else
        _completed.Add(std::move(action));
}

void BaseAsyncProcess::DoWhenErrorOccured(Engine::Handler<const std::exception_ptr&> action)
{
    if (_isCompleted)
        return;
    if (_error)
        action(_error);
    _errorOccured.Add(std::move(action));
}

void BaseAsyncProcess::Retry()
{
    if (_isCompleted)
        throw Engine::InvalidOperationError("Retrying already completed async process");
    if (!_error)
        throw Engine::InvalidOperationError("Retrying async process without errors");
    _error = nullptr;
}

void BaseAsyncProcess::OnCompleted()
{
    if (_error) {
        Engine::Log::Error("Calling OnCompleted after error has happened is prohibited.");
        return;
    }
    if (_isCompleted) {
        Engine::Log::Error("Calling OnCompleted for already completed proess is prohibited.");
        return;
    }
    _isCompleted = true;
    _errorOccured.Clear();
    std::exchange(_completed, {}).Raise(); // the last holder may let go of this process meanwhile
}

void BaseAsyncProcess::OnErrorOccured(std::exception_ptr error, Report report)
{
    if (report == Report::Logged) {
        try {
            std::rethrow_exception(error);
        } catch (...) {
            Engine::Log::CurrentException();
        }
    }
    if (_isCompleted) {
        Engine::Log::Error("Calling OnErrorOccured after process has completed is prohibited.");
        return;
    }
    // The first error stands until a Retry; a later one is at most logged.
    if (_error)
        return;
    _error = error;
    // Handlers get the parameter and not _error, which a handler that calls Retry would empty for
    // those after it.
    _errorOccured.Raise(error);
}

}
