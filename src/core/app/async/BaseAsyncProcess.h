#pragma once

#include "engine/Event.h"
#include "engine/Routine.h"

#include <exception>
#include <memory>

namespace Morvane::Core {

/// Work that goes on over several frames. It completes or fails, once, and tells how far it is. Routines wait for it
/// with `co_await Finished(process)` and look at its error afterwards.
class BaseAsyncProcess : public Engine::Object,
                         public Engine::IWaitable,
                         public std::enable_shared_from_this<BaseAsyncProcess> {
public:
    /// The part that is done, from 0 to 1.
    virtual float GetProgress() const = 0;
    bool IsCompleted() const { return _isCompleted; }
    const std::exception_ptr& GetError() const { return _error; }
    bool IsWaiting() const override { return !_isCompleted && !_error; }

    /// Calls at once when the process has completed already.
    void DoWhenCompleted(Engine::Handler<> action);
    /// Calls at once when the process has failed already, and again for each failure after a retry.
    void DoWhenErrorOccured(Engine::Handler<const std::exception_ptr&> action);

    /// Lets a failed process try again; whoever waits for it goes on waiting.
    virtual void Retry();

protected:
    enum class Report { Logged, Silent };

    void OnCompleted();
    /// Silent when somebody else has logged the error.
    void OnErrorOccured(std::exception_ptr error, Report report = Report::Logged);

private:
    Engine::Event<> _completed;
    Engine::Event<const std::exception_ptr&> _errorOccured;
    std::exception_ptr _error;
    bool _isCompleted = false;
};

using AsyncProcess = std::shared_ptr<BaseAsyncProcess>;

}
