/*
 * Keeps each value once, as a key in a hash map that also records its place in a slot list. The
 * list is given pointers to those keys and sets the order of walking, while lookups use the map
 * alone. Adding and removing must change both. Rehashing does not move the map's keys, so the
 * pointers hold until a value is erased.
 */
#pragma once

#include "engine/OrderedMap.h"

#include <initializer_list>
#include <unordered_map>

namespace Morvane::Engine {

/// Distinct values in the order of an `OrderedMap`'s keys.
template <class T>
class OrderedSet {
public:
    using value_type = T;
    using const_iterator = typename SlotList<const T>::template Iterator<const T>;

    OrderedSet() = default;
    // Moving hands over the map's nodes, so the list's pointers still fit.
    OrderedSet(OrderedSet&&) noexcept = default;
    OrderedSet& operator=(OrderedSet&&) noexcept = default;
    // Adds the values one by one, since a copied list would point to the other set's keys.
    OrderedSet(const OrderedSet& other)
    {
        for (const T& value : other)
            Add(value);
    }
    OrderedSet& operator=(const OrderedSet& other) { return *this = OrderedSet(other); }
    OrderedSet(std::initializer_list<T> values)
    {
        for (const T& value : values)
            Add(value);
    }

    size_t GetCount() const { return _values.size(); }
    bool IsEmpty() const { return _values.empty(); }
    template <class Wanted = T>
    bool Contains(const Wanted& value) const
    {
        return _values.contains(value);
    }

    /// Gives false when the value is there already.
    bool Add(T value)
    {
        // The place is 0 at first, because the list needs the address that the key gets inside the
        // map.
        const auto [entry, isNew] = _values.try_emplace(std::move(value));
        if (isNew)
            entry->second = _order.Add(&entry->first);
        return isNew;
    }

    template <class Wanted = T>
    bool Remove(const Wanted& value)
    {
        const auto found = _values.find(value);
        if (found == _values.end())
            return false;
        // The list goes first: erasing destroys the key that it points to.
        _order.Remove(found->second);
        _values.erase(found);
        return true;
    }

    void Clear()
    {
        _order.Clear();
        _values.clear();
    }

    /// Values may be removed and added while they are walked.
    const_iterator begin() const { return _order.template begin<const T>(); }
    const_iterator end() const { return _order.template end<const T>(); }

private:
    /// With their places in the order.
    std::unordered_map<T, size_t, KeyHash<T>, std::equal_to<>> _values;
    SlotList<const T> _order;
};

}
