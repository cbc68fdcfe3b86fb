#pragma once

#include "engine/HandlerList.h"

#include <algorithm>
#include <memory>
#include <utility>

namespace Morvane::Engine {

/// Ends a lambda's subscription when it goes; keep it in the object that the lambda uses.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::unique_ptr<Object> life)
        : _life(std::move(life))
    {
    }

    void End() { _life.reset(); }

private:
    std::unique_ptr<Object> _life;
};

/// Calls its handlers in the order in which they were added, over the list as it was when the call began.
/// What a handler throws is logged, and the others are called all the same.
template <class... Args>
class Event {
public:
    /// An object listens until it is disposed or dead, or as long as it says: see `Component::WhileEnabled`.
    template <class Target, class Method>
    void Add(Target target, Method method)
    {
        Add(Handler<Args...>(target, method));
    }

    /// Takes away the last equal handler.
    template <class T, class Method>
    void Remove(T* target, Method method)
    {
        Remove(Handler<Args...>(target, method));
    }

    /// For lambdas: ends with the subscription.
    template <class Function>
        requires std::invocable<Function, Args...> && (!std::same_as<Function, Handler<Args...>>)
    Subscription Add(Function function)
    {
        auto life = std::make_unique<Object>();
        Add(Handler<Args...>(*life, std::move(function)));
        return Subscription(std::move(life));
    }

    void Add(Handler<Args...> handler) { _handlers = _handlers.With(std::move(handler)); }

    void Remove(const Handler<Args...>& handler)
    {
        for (const auto* each = _handlers.end(); each != _handlers.begin();)
            if (*--each == handler) {
                _handlers = _handlers.Without(each);
                return;
            }
    }

    void Raise(Args... args) const
    {
        if (_handlers.IsEmpty())
            return;
        const auto handlers = _handlers;
        for (const auto& handler : handlers)
            handler.Notify(args...);
    }

    void Clear() { _handlers = {}; }
    /// Nobody would hear it.
    bool IsEmpty() const { return std::ranges::none_of(_handlers, &Handler<Args...>::IsAlive); }

private:
    HandlerList<Args...> _handlers;
};

}
