#pragma once

#include "engine/Handler.h"
#include "engine/Shared.h"

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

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

/// How many handlers the lists of all events hold together; dead ones count until their event is changed.
inline size_t EventHandlerCount = 0;

/// Calls its handlers in the order in which they were added, over the list as it was when the call began.
/// An exception goes to whoever raised the event; the handlers after it are not called.
template <class... Args>
class Event {
public:
    template <class T, class Method>
    void Add(T* target, Method method)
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

    void Add(Handler<Args...> handler)
    {
        auto& handlers = Change();
        EventHandlerCount -= std::erase_if(handlers, [](const auto& each) { return !each.IsAlive(); });
        handlers.push_back(std::move(handler));
        ++EventHandlerCount;
    }

    void Remove(const Handler<Args...>& handler)
    {
        if (!_handlers)
            return;
        const auto found = std::find(_handlers->rbegin(), _handlers->rend(), handler);
        if (found == _handlers->rend())
            return;
        const auto place = _handlers->rend() - found - 1;
        auto& handlers = Change();
        handlers.erase(handlers.begin() + place);
        --EventHandlerCount;
    }

    void Raise(Args... args) const
    {
        if (IsEmpty())
            return;
        const auto handlers = _handlers;
        for (const auto& handler : *handlers)
            handler(args...);
    }

    void Clear() { _handlers = {}; }
    bool IsEmpty() const { return !_handlers || _handlers->empty(); }

private:
    struct List : std::vector<Handler<Args...>> {
        List() = default;
        List(const List& other)
            : std::vector<Handler<Args...>>(other)
        {
            EventHandlerCount += this->size();
        }
        ~List() { EventHandlerCount -= this->size(); }
    };

    /// A list that is being called stays as it is; changes go to a copy.
    List& Change()
    {
        if (!_handlers)
            _handlers = Shared<List>::Make();
        else if (!_handlers.HasOneOwner())
            _handlers = Shared<List>::Make(*_handlers);
        return *_handlers;
    }

    Shared<List> _handlers;
};

}
