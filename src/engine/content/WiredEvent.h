#pragma once

#include "engine/Event.h"
#include "engine/TypeBuilder.h"

#include <any>
#include <typeinfo>
#include <vector>

namespace Morvane::Engine {

/// One call that content has wired: { "target": "@Door:DoorPresenter", "call": "Open", "argument": true }.
struct WiredCall {
    Ref<Component> Target;
    const Operation* Called = nullptr;
    std::any Argument;

    /// `given` serves operations whose argument the content leaves open. Errors of the called are logged.
    void Call(const std::any& given) const;
    void Redirect(const CloneMap& clones);

    /// Calls that can't work are reported and left out. `given` is what the event hands on, or none.
    static std::vector<WiredCall> ReadAll(
        const ContentValue& value, ContentReader& reader, const std::type_info* given);
};

/// An event whose first listeners stand in the content; code adds others after them, and `Clear` ends only those.
template <class... Args>
class WiredEvent : public Event<Args...> {
    static_assert(sizeof...(Args) <= 1);

public:
    WiredEvent() = default;
    /// A copy takes over what content has wired; who listens by code stays.
    WiredEvent(const WiredEvent& other)
        : Event<Args...>()
        , _calls(other._calls)
    {
    }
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
        const std::type_info* given = nullptr;
        ((given = &typeid(Args)), ...);
        into._calls = WiredCall::ReadAll(value, reader, given);
    }
    static void Redirect(WiredEvent<Args...>& event, const CloneMap& clones)
    {
        for (auto& call : event._calls)
            call.Redirect(clones);
    }
};

}
