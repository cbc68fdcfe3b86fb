#pragma once

#include "engine/SlotList.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>

namespace Morvane::Engine {

/// Lets texts be found without making a string of the key.
template <class Key>
struct KeyHash : std::hash<Key> { };
template <>
struct KeyHash<std::string> : std::hash<std::string_view> {
    using is_transparent = void;
};

/// A map whose order can be relied on: first come, first served, but the place freed last is given out first
/// (a, b, c without b and with d are a, d, c). References to values stay valid until their key is removed.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<const Key, Value>;
    using value_type = Entry;
    using const_iterator = typename SlotList<Entry>::template Iterator<const Entry>;

    OrderedMap() = default;
    OrderedMap(OrderedMap&&) noexcept = default;
    OrderedMap& operator=(OrderedMap&&) noexcept = default;
    OrderedMap(const OrderedMap& other)
    {
        for (const auto& [key, value] : other)
            Add(key, value);
    }
    OrderedMap& operator=(const OrderedMap& other) { return *this = OrderedMap(other); }
    OrderedMap(std::initializer_list<Entry> entries)
    {
        for (const auto& [key, value] : entries)
            Add(key, value);
    }

    size_t GetCount() const { return _entries.size(); }
    bool IsEmpty() const { return _entries.empty(); }
    template <class Wanted = Key>
    bool Contains(const Wanted& key) const
    {
        return _entries.contains(key);
    }

    /// None without the key.
    template <class Wanted = Key>
    Value* Find(const Wanted& key)
    {
        const auto found = _entries.find(key);
        return found == _entries.end() ? nullptr : &found->second;
    }
    template <class Wanted = Key>
    const Value* Find(const Wanted& key) const
    {
        const auto found = _entries.find(key);
        return found == _entries.end() ? nullptr : &found->second;
    }

    /// Makes the value when the key is new.
    Value& operator[](const Key& key) { return GetOrAdd(key); }

    /// Gives false and changes nothing when the key is there already.
    bool Add(Key key, Value value)
    {
        const auto [entry, isNew] = _entries.try_emplace(std::move(key), std::move(value));
        if (isNew)
            _order.Add(&*entry);
        return isNew;
    }

    /// A key that is there already keeps its place.
    void Set(const Key& key, Value value) { GetOrAdd(key) = std::move(value); }

    template <class Wanted = Key>
    bool Remove(const Wanted& key)
    {
        const auto found = _entries.find(key);
        if (found == _entries.end())
            return false;
        _order.Remove(&*found);
        _entries.erase(found);
        return true;
    }

    void Clear()
    {
        _order.Clear();
        _entries.clear();
    }

    /// Entries may be removed and added while they are walked.
    auto begin() { return _order.template begin<Entry>(); }
    auto end() { return _order.template end<Entry>(); }
    const_iterator begin() const { return _order.template begin<const Entry>(); }
    const_iterator end() const { return _order.template end<const Entry>(); }

private:
    Value& GetOrAdd(const Key& key)
    {
        const auto [entry, isNew] = _entries.try_emplace(key);
        if (isNew)
            _order.Add(&*entry);
        return entry->second;
    }

    std::unordered_map<Key, Value, KeyHash<Key>, std::equal_to<>> _entries;
    SlotList<Entry> _order;
};

}
