#pragma once

#include "core/util/TypeHierarchy.h"
#include "engine/Handler.h"

#include <algorithm>
#include <any>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace Morvane::Core {

/// Hands an object to all who subscribed to its class, to one of its bases or to an interface of theirs.
template <class Base>
class ObjectDispatcher {
public:
    template <class T>
    void AddSubscriber(Engine::Handler<T&> subscriber)
    {
        _subscribers[typeid(T)].push_back({ std::move(subscriber), &Notify<T> });
    }
    /// Takes away the first equal one.
    template <class T>
    void RemoveSubscriber(const Engine::Handler<T&>& subscriber)
    {
        auto& all = _subscribers[typeid(T)];
        const auto found = std::ranges::find_if(
            all, [&](const auto& each) { return std::any_cast<const Engine::Handler<T&>&>(each.Call) == subscriber; });
        if (found != all.end())
            all.erase(found);
    }

    /// To those who want its class, then its interfaces, then its bases, nearest first. What a subscriber throws is
    /// logged, and the others are called.
    void Send(Base& object) const
    {
        for (const auto* type : EnumerateTypeHierarchy(typeid(object), TypeOrder::InterfacesFirst))
            if (const auto found = _subscribers.find(*type); found != _subscribers.end())
                for (const auto& subscriber : std::vector(found->second))
                    subscriber.Notify(subscriber.Call, object);
    }

    /// The subscribers hear of what is sent through the target too.
    void CopyTo(ObjectDispatcher& target) const
    {
        for (const auto& [type, subscribers] : _subscribers)
            std::ranges::copy(subscribers, std::back_inserter(target._subscribers[type]));
    }

private:
    struct Subscriber {
        std::any Call;
        void (*Notify)(const std::any& call, Base& object);
    };

    template <class T>
    static void Notify(const std::any& call, Base& object)
    {
        std::any_cast<const Engine::Handler<T&>&>(call).Notify(dynamic_cast<T&>(object));
    }

    std::unordered_map<std::type_index, std::vector<Subscriber>> _subscribers;
};

}
