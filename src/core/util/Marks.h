#pragma once

#include <cstddef>
#include <cstdint>

namespace Morvane::Core {

/// Tells at once of most numbered things that they are not in a set. Those whose numbers are 64 apart share a mark, so
/// that a yes means perhaps.
class Marks {
public:
    void Add(size_t number) { _bits |= Get(number); }
    void Clear() { _bits = 0; }

    bool MayHave(size_t number) const { return _bits & Get(number); }
    bool MayOverlap(const Marks& other) const { return _bits & other._bits; }

private:
    static uint64_t Get(size_t number) { return uint64_t(1) << number % 64; }

    uint64_t _bits = 0;
};

}
