#pragma once

#include <algorithm>
#include <cstddef>
#include <functional>
#include <utility>

/// What the standard library leaves to be written for lists.
namespace Morvane::Core::ListUtils {

/// Gives false, and does nothing, when it is there already.
template <class List, class Value>
bool AddUnique(List& list, const Value& value)
{
    const bool isNew = std::ranges::find(list, value) == list.end();
    if (isNew)
        list.emplace_back(value);
    return isNew;
}

/// Into a list in ascending order, behind all that have the same one.
template <class List, class Order = std::identity>
void AddSorted(List& list, typename List::value_type value, const Order& order = {})
{
    list.insert(std::ranges::upper_bound(list, std::invoke(order, value), {}, order), std::move(value));
}

/// The element at the lower index goes to the higher one, and those between them move down.
template <class List>
void SwapElementTo(List& list, size_t index, size_t otherIndex)
{
    const auto [low, high] = std::minmax(index, otherIndex);
    const auto begin = list.begin();
    std::rotate(begin + ptrdiff_t(low), begin + ptrdiff_t(low) + 1, begin + ptrdiff_t(high) + 1);
}

/// The first key with that value; none without it.
template <class Map, class Value>
auto FindKey(const Map& map, const Value& value) -> decltype(&map.begin()->first)
{
    const auto found = std::ranges::find_if(map, [&](const auto& entry) { return entry.second == value; });
    return found == map.end() ? nullptr : &found->first;
}

}
