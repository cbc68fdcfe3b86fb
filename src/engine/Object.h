#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <utility>

namespace Morvane::Engine {

/// Names one object for ever: comparable and hashable after the object's death, and never given out again.
struct Identity {
    uint32_t Slot = 0;
    uint32_t Generation = 0;

    bool IsAlive() const { return Generations[Slot] == Generation; }
    bool operator==(const Identity&) const = default;

    static Identity Begin();
    /// Nothing for one that has ended.
    void End() const;

    /// The current generation of each slot; slot 0 is nobody's.
    static uint32_t* Generations;
};

/// A time that can end and begin again: what belongs to an identity of it is over once it has ended.
class Phase {
public:
    Phase() = default;
    Phase(Phase&& other) noexcept
        : _identity(std::exchange(other._identity, {}))
    {
    }
    ~Phase() { End(); }

    Identity GetIdentity();
    void End() { _identity.End(); }

private:
    Identity _identity; ///< made when it is first asked for
};

/// Base of everything that a `Ref` can hold or whose methods can be event handlers.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    Identity GetIdentity() const { return _identity; }
    bool IsAlive() const { return _identity.IsAlive(); }

    /// Owns the handlers that the object adds to events.
    Identity GetListener() { return IsAlive() ? _listening.GetIdentity() : _identity; }
    /// Events skip the handlers that the object has added until now.
    void EndListening() { _listening.End(); }

    /// Name and class as they appear in the log, e.g. "Door (DoorPresenter)".
    virtual std::string GetDisplayText() const;

    static size_t CountAlive();

private:
    friend class SceneObject;
    friend class World;
    template <class T>
    friend class Pin;

    /// Ends the identity before the memory goes: from now on every reference to the object is empty.
    void Die();

    Identity _identity;
    Phase _listening;
    int _pins = 0;
};

}

template <>
struct std::hash<Morvane::Engine::Identity> {
    size_t operator()(Morvane::Engine::Identity identity) const noexcept
    {
        return std::hash<uint64_t>()(uint64_t(identity.Generation) << 32 | identity.Slot);
    }
};
