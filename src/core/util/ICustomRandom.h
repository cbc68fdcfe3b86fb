#pragma once

#include "engine/Object.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace Morvane::Core {

/// A seeded source of random numbers: the same seed gives the same numbers on every machine.
class ICustomRandom : public Engine::Object {
public:
    virtual int GetSeed() const = 0;
    /// A source of its own from that seed, or from a fresh one; this one does not advance.
    virtual std::shared_ptr<ICustomRandom> GetInstanceBySeed(std::optional<int> seed) const = 0;

    virtual int Next() = 0;
    /// From 0 up to, but without, the limit.
    virtual int Next(int limit) = 0;
    virtual int Next(int minimum, int limit) = 0;
};

}
