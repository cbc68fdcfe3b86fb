#pragma once

#include "engine/Object.h"

#include <concepts>
#include <source_location>
#include <type_traits>
#include <utility>

namespace Morvane::Engine {

/// Names what is missing by the type of the reference that calls it.
[[noreturn]] void ThrowNullReference(std::source_location caller = std::source_location::current());

template <class T>
Identity IdentityOf(const T* object)
{
    if constexpr (std::derived_from<T, Object>)
        return object ? object->GetIdentity() : Identity();
    else {
        const auto* base = dynamic_cast<const Object*>(object);
        return base ? base->GetIdentity() : Identity();
    }
}

/// Holds an object without owning it. Empty once the object is dead; compared and hashed by identity, dead or alive.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) { }
    Ref(T* object)
        : _object(object)
        , _identity(IdentityOf(object))
    {
    }
    Ref(T& object)
        : Ref(&object)
    {
    }
    /// An interface of an object whose class is known: the identity needs no search.
    template <class Derived>
        requires(!std::same_as<Derived, T> && std::convertible_to<Derived*, T*> && std::derived_from<Derived, Object>)
    Ref(Derived& object)
        : _object(&object)
        , _identity(object.GetIdentity())
    {
    }
    Ref(T* object, Identity identity)
        : _object(object)
        , _identity(identity)
    {
    }
    template <class Derived>
        requires(!std::same_as<Derived, T> && std::convertible_to<Derived*, T*>)
    Ref(const Ref<Derived>& other)
        : _object(other.GetRaw())
        , _identity(other.GetIdentity())
    {
    }

    explicit operator bool() const { return _identity.IsAlive(); }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!_identity.IsAlive())
            ThrowNullReference();
        return *_object;
    }

    /// None for an empty or dead reference.
    T* Get() const { return _identity.IsAlive() ? _object : nullptr; }
    /// Also for a dead object; only valid while somebody pins it or its last frame has not ended.
    T* GetRaw() const { return _object; }
    Identity GetIdentity() const { return _identity; }

    template <class Other>
    bool operator==(const Ref<Other>& other) const
    {
        return _identity == other.GetIdentity();
    }
    bool operator==(const T* other) const { return other ? _identity == IdentityOf(other) : !*this; }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    T* _object = nullptr;
    Identity _identity;
};

/// Keeps the memory of a scene object or component beyond its death, for whoever must still call it.
template <class T>
class Pin {
public:
    Pin() = default;
    Pin(const Ref<T>& object)
        : _object(object.Get())
        , _base(dynamic_cast<Object*>(_object))
    {
        if (_base)
            ++_base->_pins;
    }
    Pin(const Pin& other)
        : _object(other._object)
        , _base(other._base)
    {
        if (_base)
            ++_base->_pins;
    }
    Pin(Pin&& other) noexcept
        : _object(std::exchange(other._object, nullptr))
        , _base(std::exchange(other._base, nullptr))
    {
    }
    Pin& operator=(Pin other) noexcept
    {
        std::swap(_object, other._object);
        std::swap(_base, other._base);
        return *this;
    }
    ~Pin()
    {
        if (_base)
            --_base->_pins;
    }

    explicit operator bool() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    T* Get() const { return _object; }
    Identity GetIdentity() const { return _base ? _base->GetIdentity() : Identity(); }
    bool IsAlive() const { return _base && _base->IsAlive(); }

private:
    T* _object = nullptr;
    Object* _base = nullptr;
};

}

template <class T>
struct std::hash<Morvane::Engine::Ref<T>> {
    size_t operator()(const Morvane::Engine::Ref<T>& reference) const noexcept
    {
        return std::hash<Morvane::Engine::Identity>()(reference.GetIdentity());
    }
};
