#pragma once

#include "engine/DateTime.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// From one moment to another, both included.
struct DateTimeInterval {
    static void Describe(Engine::TypeBuilder<DateTimeInterval>& type);

    bool IsActual(Engine::DateTime now) const { return To >= now; }
    bool IsInInterval(Engine::DateTime now) const { return now >= From && To >= now; }
    /// Whether one end of the other lies within; one that is longer on both sides does not count.
    bool Intersects(const DateTimeInterval& other) const { return IsInInterval(other.From) || IsInInterval(other.To); }

    Engine::DateTime From;
    Engine::DateTime To;
};

}
