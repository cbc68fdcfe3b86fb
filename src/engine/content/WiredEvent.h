#pragma once

#include "engine/Event.h"
#include "engine/TypeBuilder.h"

#include <any>
#include <vector>

namespace Morvane::Engine {

/// One call that content has wired: { "target": "@Door:DoorPresenter", "call": "Open", "argument": true }.
struct WiredCall {
    Ref<Component> Target;
    const Operation* Called = nullptr;
    std::any Argument;

    /// `given` serves operations whose argument the content leaves open.
    void Call(const std::any& given) const;
};

template <>
struct FieldValue<WiredCall> {
    static void Read(WiredCall& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(WiredCall& call, const CloneMap& clones);
};

/// An event whose first listeners stand in the content; code adds others after them.
template <class... Args>
class WiredEvent : public Event<Args...> {
    static_assert(sizeof...(Args) <= 1);

public:
    WiredEvent() = default;
    WiredEvent(const WiredEvent&) = default;
    /// Copies what content has wired; who listens by code stays.
    WiredEvent& operator=(const WiredEvent& other)
    {
        _calls = other._calls;
        return *this;
    }

    bool HasWiredCalls() const { return !_calls.empty(); }
    void Raise(Args... args) const
    {
        std::any given;
        if constexpr (sizeof...(Args) == 1)
            given = std::any(std::remove_cvref_t<Args>(args)...);
        const auto calls = _calls;
        for (const auto& call : calls)
            call.Call(given);
        Event<Args...>::Raise(args...);
    }

private:
    friend struct FieldValue<WiredEvent>;

    std::vector<WiredCall> _calls;
};

template <class... Args>
struct FieldValue<WiredEvent<Args...>> {
    static void Read(WiredEvent<Args...>& into, const ContentValue& value, ContentReader& reader)
    {
        FieldValue<std::vector<WiredCall>>::Read(into._calls, value, reader);
    }
    static void Redirect(WiredEvent<Args...>& event, const CloneMap& clones)
    {
        FieldValue<std::vector<WiredCall>>::Redirect(event._calls, clones);
    }
};

}
