/*
 * Gets the names of enumeration values from the compiler, so that no table has to be written by
 * hand. GetRawEnumName cuts a name out of the compiler's text for a template instance,
 * ListEnumNames does so for a row of numbers, and GetEnumNames keeps those that have a name.
 * Reading a value and naming one both use this table.
 */
#pragma once

#include "engine/content/ContentValue.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Morvane::Engine {

namespace Detail {

    /// "Falling" for a named value, something with a bracket for any other.
    template <class Enum, Enum Value>
    constexpr std::string_view GetRawEnumName()
    {
        // Clang ends this text with "Value = Game::State::Falling]", or with "Value =
        // (Game::State)5]" for a number without a name. The 8 is the length of "Value = ".
        std::string_view name = __PRETTY_FUNCTION__;
        name = name.substr(name.rfind("Value = ") + 8);
        name.remove_suffix(1);
        if (name.front() == '(')
            return {};
        // Without a colon rfind gives npos, and npos + 1 is 0, so the whole name stays.
        return name.substr(name.rfind(':') + 1);
    }

    template <class Enum, int... Numbers>
    constexpr auto ListEnumNames(std::integer_sequence<int, Numbers...>)
    {
        return std::array<std::string_view, sizeof...(Numbers)> { GetRawEnumName<Enum, Enum(Numbers)>()... };
    }

    int64_t ReadEnum(const ContentValue& value, const std::vector<std::pair<std::string_view, int64_t>>& names);

}

/// The names of an enumeration's values from 0 to 127, with their numbers.
template <class Enum>
const std::vector<std::pair<std::string_view, int64_t>>& GetEnumNames()
{
    // Built once per enumeration. A flag of 128 or more isn't in it and has to be given by number.
    static const auto names = [] {
        std::vector<std::pair<std::string_view, int64_t>> found;
        constexpr auto raw = Detail::ListEnumNames<Enum>(std::make_integer_sequence<int, 128>());
        for (size_t i = 0; i < raw.size(); ++i)
            if (!raw[i].empty())
                found.emplace_back(raw[i], int64_t(i));
        return found;
    }();
    return names;
}

/// The value's name; its number as text when it has none.
template <class Enum>
std::string GetEnumName(Enum value)
{
    for (const auto& [name, number] : GetEnumNames<Enum>())
        if (number == int64_t(value))
            return std::string(name);
    return std::to_string(int64_t(value));
}

template <class Enum>
int64_t ReadEnum(const ContentValue& value)
{
    return Detail::ReadEnum(value, GetEnumNames<Enum>());
}

}
