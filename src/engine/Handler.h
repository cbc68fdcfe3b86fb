#pragma once

#include "engine/Log.h"
#include "engine/Object.h"
#include "engine/Shared.h"

#include <array>
#include <concepts>
#include <cstdint>
#include <cstring>
#include <functional>
#include <tuple>
#include <type_traits>
#include <utility>

namespace Morvane::Engine {

/// An object that listens only until a phase of it ends.
template <class T>
struct PhaseListener {
    T* Target;
    Identity Phase;
};

/// A call that is skipped once its object is dead or has stopped listening. Two are equal when object and method are
/// the same. A method may leave out the last arguments.
template <class... Args>
class Handler {
    template <class... Parameters>
    static constexpr bool CanTake()
    {
        if constexpr (sizeof...(Parameters) > sizeof...(Args))
            return false;
        else
            return []<size_t... Index>(std::index_sequence<Index...>) {
                return (std::convertible_to<std::tuple_element_t<Index, std::tuple<Args&...>>, Parameters> && ...);
            }(std::index_sequence_for<Parameters...>());
    }

public:
    Handler() = default;

    template <class T, class Class, class Result, class... Parameters>
        requires(std::derived_from<T, Class> && CanTake<Parameters...>())
    Handler(T* target, Result (Class::*method)(Parameters...))
        : Handler(PhaseListener<T> { target, static_cast<Object*>(target)->GetListener() }, method)
    {
    }

    template <class T, class Class, class Result, class... Parameters>
        requires(std::derived_from<T, Class> && CanTake<Parameters...>())
    Handler(PhaseListener<T> listener, Result (Class::*method)(Parameters...))
        : _owner(listener.Phase)
        , _object(listener.Target)
        , _invoke(&InvokeMethod<T, Class, Result, Parameters...>)
    {
        static_assert(sizeof(method) <= sizeof(_method));
        std::memcpy(_method.data(), &method, sizeof(method));
    }

    /// The function is called as long as the owner lives.
    Handler(const Object& owner, std::function<void(Args...)> function)
        : _owner(owner.GetIdentity())
        , _object(&owner)
        , _invoke(&InvokeFunction)
        , _function(Shared<std::function<void(Args...)>>::Make(std::move(function)))
    {
    }

    template <class Function>
        requires std::invocable<Function, Args...> && (!std::same_as<std::remove_cvref_t<Function>, Handler>)
    Handler(Function function)
        : _invoke(&InvokeFunction)
        , _function(Shared<std::function<void(Args...)>>::Make(std::move(function)))
    {
    }

    explicit operator bool() const { return _invoke; }
    /// A handler without an owner never dies.
    bool IsAlive() const { return _owner.IsAlive() || (!_object && *this); }

    void operator()(Args... args) const
    {
        if (IsAlive())
            _invoke(*this, args...);
    }

    /// For lists of handlers: what it throws is logged with its object, so that the others get their call.
    void Notify(const std::type_identity_t<Args>&... args) const
    {
        try {
            (*this)(args...);
        } catch (...) {
            Log::CurrentException(_owner.IsAlive() ? _object : nullptr);
        }
    }

    bool operator==(const Handler& other) const
    {
        return _object == other._object && _method == other._method && _function == other._function;
    }

private:
    template <class T, class Class, class Result, class... Parameters>
    static void InvokeMethod(const Handler& handler, Args... args)
    {
        Result (Class::*method)(Parameters...);
        std::memcpy(&method, handler._method.data(), sizeof(method));
        auto& target = *static_cast<T*>(const_cast<Object*>(handler._object));
        const auto all = std::tie(args...);
        [&]<size_t... Index>(std::index_sequence<Index...>) {
            (target.*method)(std::get<Index>(all)...);
        }(std::index_sequence_for<Parameters...>());
    }
    /// The function lives until its call ends, even when the handler goes meanwhile.
    static void InvokeFunction(const Handler& handler, Args... args) { (*Shared(handler._function))(args...); }

    Identity _owner;
    const Object* _object = nullptr;
    std::array<std::uintptr_t, 2> _method {}; ///< whole words, which are compared at once
    void (*_invoke)(const Handler&, Args...) = nullptr;
    Shared<std::function<void(Args...)>> _function;
};

}
