#pragma once

#include "engine/SlotList.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_set>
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

    size_t GetCount() const { return _nodes.size(); }
    bool IsEmpty() const { return _nodes.empty(); }
    template <class Wanted = Key>
    bool Contains(const Wanted& key) const
    {
        return _nodes.contains(key);
    }

    /// None without the key.
    template <class Wanted = Key>
    Value* Find(const Wanted& key)
    {
        const auto found = _nodes.find(key);
        return found == _nodes.end() ? nullptr : &found->Get().second;
    }
    template <class Wanted = Key>
    const Value* Find(const Wanted& key) const
    {
        return const_cast<OrderedMap*>(this)->Find(key);
    }

    /// Makes the value when the key is new.
    Value& operator[](const Key& key)
    {
        Value* found = Find(key);
        return found ? *found : Insert(key, Value {});
    }

    /// Gives false and changes nothing when the key is there already.
    bool Add(Key key, Value value)
    {
        if (Contains(key))
            return false;
        Insert(std::move(key), std::move(value));
        return true;
    }

    /// A key that is there already keeps its place.
    void Set(const Key& key, Value value) { (*this)[key] = std::move(value); }

    template <class Wanted = Key>
    bool Remove(const Wanted& key)
    {
        const auto found = _nodes.find(key);
        if (found == _nodes.end())
            return false;
        _order.Remove(found->Place);
        _nodes.erase(found);
        return true;
    }

    void Clear()
    {
        _order.Clear();
        _nodes.clear();
    }

    /// Entries may be removed and added while they are walked.
    auto begin() { return _order.template begin<Entry>(); }
    auto end() { return _order.template end<Entry>(); }
    const_iterator begin() const { return _order.template begin<const Entry>(); }
    const_iterator end() const { return _order.template end<const Entry>(); }

private:
    /// An entry and its place in the order. The set gives its elements as constants; only the key must stay.
    struct Node {
        Node(Key&& key, Value&& value)
            : Stored(std::move(key), std::move(value))
        {
        }
        Entry& Get() const { return Stored; }

        mutable Entry Stored;
        mutable size_t Place = 0;
    };
    struct Hash : KeyHash<Key> {
        using is_transparent = void;
        using KeyHash<Key>::operator();
        size_t operator()(const Node& node) const { return (*this)(node.Stored.first); }
    };
    struct Equal {
        using is_transparent = void;
        static const Key& GetKey(const Node& node) { return node.Stored.first; }
        template <class Wanted>
        static const Wanted& GetKey(const Wanted& key)
        {
            return key;
        }
        template <class Left, class Right>
        bool operator()(const Left& left, const Right& right) const
        {
            return GetKey(left) == GetKey(right);
        }
    };

    Value& Insert(Key key, Value value)
    {
        const auto& node = *_nodes.emplace(std::move(key), std::move(value)).first;
        node.Place = _order.Add(&node.Get());
        return node.Get().second;
    }

    std::unordered_set<Node, Hash, Equal> _nodes;
    SlotList<Entry> _order;
};

}
