#pragma once

#include "engine/Event.h"
#include "engine/OrderedMap.h"

#include <utility>

namespace Morvane::Core {

/// One event for each key: a game state, a control, a kind of movement.
template <class Key, class... Args>
class EventDictionary {
public:
    template <class Target, class Method>
    void Add(const Key& key, Target target, Method method)
    {
        _events[key].Add(target, method);
    }
    void Add(const Key& key, Engine::Handler<Args...> handler) { _events[key].Add(std::move(handler)); }
    template <class T, class Method>
    void Remove(const Key& key, T* target, Method method)
    {
        Remove(key, Engine::Handler<Args...>(target, method));
    }
    void Remove(const Key& key, const Engine::Handler<Args...>& handler)
    {
        if (auto* event = _events.Find(key))
            event->Remove(handler);
    }

    void Invoke(const Key& key, Args... args) const
    {
        if (const auto* event = _events.Find(key))
            event->Raise(args...);
    }
    /// In the order in which the keys were first added.
    void InvokeAll(Args... args) const
    {
        for (const auto& [key, event] : _events)
            event.Raise(args...);
    }

private:
    Engine::OrderedMap<Key, Engine::Event<Args...>> _events;
};

}
