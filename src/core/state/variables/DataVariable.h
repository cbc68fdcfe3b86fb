#pragma once

#include "engine/Event.h"

#include <concepts>
#include <utility>

namespace Morvane::Core {

/// A value that others watch. Found through its asset, see DataVariablesManager.
template <class T>
class DataVariable final : public Engine::Object {
public:
    explicit DataVariable(T value = {})
        : _value(std::move(value))
    {
    }

    const T& GetValue() const { return _value; }
    /// An equal value changes nothing.
    void SetValue(T value)
    {
        if (AreEqual(value, _value))
            return;
        Changing.Raise(value, _value);
        _value = value;
        Changed.Raise(value);
    }

    /// The new value and the present one.
    Engine::Event<T, T> Changing;
    Engine::Event<T> Changed;

private:
    static bool AreEqual(const T& left, const T& right)
    {
        if constexpr (std::floating_point<T>)
            if (left != left && right != right)
                return true;
        return left == right;
    }

    T _value;
};

/// A signal that others share. Found through its asset, see DataVariablesManager.
template <class... Args>
class DataEvent final : public Engine::Object, public Engine::Event<Args...> { };

}
