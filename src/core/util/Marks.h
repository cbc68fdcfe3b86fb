#pragma once

#include "engine/Object.h"

#include <cstdint>

namespace Morvane::Core {

/// Tells at once of most objects that they are not in a set. Several may share a mark, so that a yes means perhaps.
class Marks {
public:
    void Add(const Engine::Object& object) { _bits |= Get(object); }
    void Clear() { _bits = 0; }

    bool MayHave(const Engine::Object& object) const { return _bits & Get(object); }
    bool MayOverlap(const Marks& other) const { return _bits & other._bits; }

private:
    static uint64_t Get(const Engine::Object& object) { return uint64_t(1) << object.GetIdentity().Slot % 64; }

    uint64_t _bits = 0;
};

}
