#pragma once

#include <cstdint>
#include <functional>
#include <string_view>
#include <type_traits>

namespace Morvane::Engine {

/// A number that is the same for the same values, and hardly ever for others.
class Fingerprint final {
public:
    bool operator==(const Fingerprint&) const = default;

    /// Numbers, and values made of nothing else.
    template <class T>
        requires std::is_trivially_copyable_v<T>
    void Add(const T& value)
    {
        Add(std::string_view(reinterpret_cast<const char*>(&value), sizeof(value)));
    }
    void Add(std::string_view bytes)
    {
        _value = (_value ^ std::hash<std::string_view>()(bytes)) * 0x9E3779B97F4A7C15;
        _value ^= _value >> 32;
    }

private:
    uint64_t _value = 0;
};

}
