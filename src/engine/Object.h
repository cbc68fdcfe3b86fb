#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>

namespace Morvane::Engine {

/// Names one object for ever: comparable and hashable after the object's death, and never given out again.
struct Identity {
    uint32_t Slot = 0;
    uint32_t Generation = 0;

    bool IsAlive() const { return Generations[Slot] == Generation; }
    bool operator==(const Identity&) const = default;

    /// The current generation of each slot; slot 0 is nobody's.
    static uint32_t* Generations;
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
