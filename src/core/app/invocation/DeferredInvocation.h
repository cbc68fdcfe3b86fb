#pragma once

#include "engine/Error.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <utility>

namespace Morvane::Core {

class Hold;

namespace Detail {

    /// The one object that a deferred call and all who hold it up share.
    class DeferredCall {
    public:
        virtual ~DeferredCall() = default;

        void AddReference() { ++_references; }
        void RemoveReference()
        {
            if (--_references == 0)
                delete this;
        }

        bool IsLocked() const { return _holds > 0; }
        void AddHold()
        {
            ++_holds;
            ++_references;
        }
        /// The last one runs the call.
        void RemoveHold();
        void Cancel() { _isCancelled = true; }

        Engine::Event<> Invoking;

    private:
        virtual void Run() = 0;

        int _references = 0;
        int _holds = 0;
        bool _isCancelled = false;
    };

    template <class Action>
    class DeferredAction final : public DeferredCall {
    public:
        explicit DeferredAction(Action action)
            : _action(std::move(action))
        {
        }

    private:
        void Run() override { _action(); }

        Action _action;
    };

    template <class Action>
    DeferredCall* MakeDeferredCall(Action action)
    {
        if constexpr (requires { action.operator bool(); })
            if (!action)
                throw Engine::ArgumentNullError("Value cannot be null.", "action");
        return new DeferredAction<Action>(std::move(action));
    }

}

/// Holds up a deferred call: it runs inside the release of its last hold. Whoever hears of the call through an event
/// and needs time takes a hold of his own with `Lock` and keeps it until he is done.
/// Release explicitly on the straight path: only then do errors of the call reach the caller.
class [[nodiscard]] Hold {
public:
    Hold() = default;
    explicit Hold(Detail::DeferredCall& call)
        : _call(&call)
    {
        _call->AddHold();
    }
    Hold(Hold&& other) noexcept
        : _call(std::exchange(other._call, nullptr))
    {
    }
    Hold& operator=(Hold other) noexcept
    {
        std::swap(_call, other._call);
        return *this;
    }
    ~Hold()
    {
        if (_call)
            ReleaseLogged();
    }

    /// Whether it still holds up anything.
    explicit operator bool() const { return _call; }

    Hold Lock() const
    {
        if (!_call)
            throw Engine::InvalidOperationError("Deferred invocation hasn't been started yet.");
        return Hold(*_call);
    }
    void Release()
    {
        if (!_call)
            throw Engine::InvalidOperationError("Deferred invocation has been already finished.");
        std::exchange(_call, nullptr)->RemoveHold();
    }

    /// Raised right after the deferred call, also when that was cancelled.
    Engine::Event<>& Invoking() const
    {
        if (!_call)
            throw Engine::InvalidOperationError("Deferred invocation hasn't been started yet.");
        return _call->Invoking;
    }

private:
    void ReleaseLogged();

    Detail::DeferredCall* _call = nullptr;
};

/// A call that waits until everybody who was given a chance to hold it up has let go. Cancelled when this object goes;
/// routines wait for it with `co_await Finished(invocation)`.
class DeferredInvocation final : public Engine::IWaitable {
public:
    template <class Action>
        requires std::invocable<Action&>
    explicit DeferredInvocation(Action action)
        : _call(Detail::MakeDeferredCall(std::move(action)))
    {
        _call->AddReference();
    }
    DeferredInvocation(DeferredInvocation&& other) noexcept
        : _call(std::exchange(other._call, nullptr))
    {
    }
    DeferredInvocation& operator=(DeferredInvocation&& other) noexcept
    {
        std::swap(_call, other._call);
        return *this;
    }
    ~DeferredInvocation() override { Dispose(); }

    /// Gives the starter's own hold. Can be started again once the call has run.
    Hold Start();
    /// One more hold on what has been started.
    Hold Lock() const { return IsLocked() ? Hold(*_call) : Hold().Lock(); }
    bool IsLocked() const { return _call && _call->IsLocked(); }
    bool IsWaiting() const override { return IsLocked(); }

    /// The call will not run, whoever still holds it.
    void Dispose();

private:
    Detail::DeferredCall* _call;
};

/// A deferred call that belongs to nobody but its holders.
template <class Action>
    requires std::invocable<Action&>
Hold Defer(Action action)
{
    return Hold(*Detail::MakeDeferredCall(std::move(action)));
}

/// The same for a method; skipped when the target has died.
template <class T, class Method>
Hold Defer(T* target, Method method)
{
    return Defer(Engine::Handler<>(target, method));
}

}
