#pragma once

#include "engine/Event.h"

#include <concepts>
#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace Morvane::Engine {

struct RunningRoutine;

/// What a routine waits for. `IsOver` is asked once in each frame after the one in which the wait began.
struct Wait {
    enum class Phase { Routines, EndOfFrame };

    Phase Phase = Phase::Routines;
    std::function<bool()> IsOver; ///< none: the next time the phase comes
};

/// Something that routines can wait for by itself: an invocation, a process, an animation.
class IWaitable {
public:
    virtual ~IWaitable() = default;
    virtual bool IsWaiting() const = 0;
};

/// A sequence of steps spread over frames, run by a component: `Start(Open())`. Take parameters by value, and test
/// every reference again after a wait. Ending it early destroys its locals, so that locks and holds kept there end too.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle)
        : _handle(handle)
    {
    }
    Routine(Routine&& other) noexcept
        : _handle(std::exchange(other._handle, nullptr))
    {
    }
    Routine& operator=(Routine&& other) noexcept
    {
        std::swap(_handle, other._handle);
        return *this;
    }
    ~Routine()
    {
        if (_handle)
            _handle.destroy();
    }

    struct FinalStep {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept;
        void await_resume() noexcept { }
    };

    struct promise_type {
        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        FinalStep final_suspend() noexcept { return {}; }
        void return_void() { }
        void unhandled_exception() { Error = std::current_exception(); }

        Handle Outer;
        RunningRoutine* Running = nullptr;
        std::exception_ptr Error;
    };

    /// Awaiting a routine runs it at once, up to its first wait; one that never waits costs no frame.
    struct Nested {
        Handle Inner;

        bool await_ready() { return !Inner || Inner.done(); }
        std::coroutine_handle<> await_suspend(Handle outer);
        void await_resume()
        {
            if (Inner && Inner.promise().Error)
                std::rethrow_exception(Inner.promise().Error);
        }
    };
    Nested operator co_await() const& { return { _handle }; }
    Nested operator co_await() const&& { return { _handle }; }

private:
    friend struct RunningRoutine;

    Handle _handle;
};

/// Names a started routine; harmless once it has ended.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<RunningRoutine> routine)
        : _routine(std::move(routine))
    {
    }

    bool IsRunning() const;

private:
    friend class Component;

    std::weak_ptr<RunningRoutine> _routine;
};

namespace Detail {

    template <class Parameter>
    inline constexpr bool TakesTemporaries = std::is_rvalue_reference_v<Parameter> ||
        (std::is_reference_v<Parameter> && std::is_const_v<std::remove_reference_t<Parameter>>);

    void BeginWait(Routine::Handle routine, Wait wait);

    /// Suspends the routine until the wait is over.
    struct WaitAwaiter {
        Wait Condition;

        bool await_ready() const { return false; }
        void await_suspend(Routine::Handle routine) { BeginWait(routine, std::move(Condition)); }
        void await_resume() const { }
    };

    struct FrameAwaiter : WaitAwaiter {
        float await_resume() const;
    };

    struct ConditionAwaiter : WaitAwaiter {
        bool await_ready() const { return Condition.IsOver(); }
    };

}

/// Gives the seconds that the new frame stands for.
inline Detail::FrameAwaiter NextFrame() { return {}; }
/// Game time; 0 means the next frame.
Detail::WaitAwaiter Seconds(float seconds);
/// After drawing, before what was destroyed goes.
inline Detail::WaitAwaiter EndOfFrame() { return { { Wait::Phase::EndOfFrame, {} } }; }
/// Goes on at once when the condition holds already, else tests it once in each frame.
inline Detail::ConditionAwaiter Until(std::function<bool()> condition)
{
    return { { { Wait::Phase::Routines, std::move(condition) } } };
}
/// Asked for the first time in the next frame. The object must outlive the wait, or be shared.
Detail::WaitAwaiter Finished(const IWaitable& waitable);
Detail::WaitAwaiter Finished(std::shared_ptr<const IWaitable> waitable);
Detail::WaitAwaiter Finished(RoutineHandle routine);

/// Waits until the event is raised; goes on in the routine phase that follows.
template <class... Args>
struct EventAwaiter : Detail::WaitAwaiter {
    explicit EventAwaiter(Event<Args...>& event)
    {
        auto raised = std::make_shared<bool>(false);
        _subscription = event.Add([raised](Args...) { *raised = true; });
        Condition.IsOver = [raised] { return *raised; };
    }

private:
    Subscription _subscription;
};

template <class... Args>
EventAwaiter<Args...> Raised(Event<Args...>& event)
{
    return EventAwaiter<Args...>(event);
}

}

/// The first parameter is the object of a method or lambda, which its caller keeps.
template <class First, class... Others>
struct std::coroutine_traits<Morvane::Engine::Routine, First, Others...> {
    static_assert(!(Morvane::Engine::Detail::TakesTemporaries<Others> || ...),
        "A routine takes its parameters by value: a temporary is gone after the first wait.");

    using promise_type = Morvane::Engine::Routine::promise_type;
};
