/*
 * Keeps key-value pairs in a plain vector and reads them from content. Every search by key runs
 * through Matches from the front, so it takes longer as the list grows, and the order of the pairs
 * decides which of several equal keys answers. Reading accepts two layouts, builds the pairs aside
 * and then replaces the old ones in one go. Mistaken pairs are reported to the reader while the
 * others are still read.
 */
#pragma once

#include "engine/Error.h"
#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/content/FieldValue.h"

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

namespace Morvane::Core {

/// Pairs in the order in which they were added, also found by key. A key may stand there several times: the first
/// pair answers for it. The way in which content maps one thing to another.
template <class Key, class Value>
class KeyValueList {
public:
    using Pair = std::pair<Key, Value>;
    using value_type = Pair;
    using KeyEquality = std::function<bool(const Key&, const Key&)>;

    KeyValueList() = default;
    // The given equality serves searches by key; it does not keep equal keys from being added.
    explicit KeyValueList(KeyEquality equality)
        : _areEqual(std::move(equality))
    {
    }
    KeyValueList(std::initializer_list<Pair> pairs)
        : _pairs(pairs)
    {
    }

    size_t GetCount() const { return _pairs.size(); }
    bool IsEmpty() const { return _pairs.empty(); }
    auto begin() { return _pairs.begin(); }
    auto end() { return _pairs.end(); }
    auto begin() const { return _pairs.begin(); }
    auto end() const { return _pairs.end(); }

    /// None without the key. Keys that are references can be sought by plain pointer.
    template <class Wanted = Key>
    Value* Find(const Wanted& key)
    {
        // The result points into the vector. Adding, inserting, removing or sorting pairs can make
        // it invalid or let it show another pair, so it should not be kept across such calls.
        const auto found = FindPair(key);
        return found == _pairs.end() ? nullptr : &found->second;
    }
    template <class Wanted = Key>
    const Value* Find(const Wanted& key) const
    {
        // The cast lets both versions share one search. It is harmless because the search changes
        // nothing and the result becomes const again on return.
        return const_cast<KeyValueList*>(this)->Find(key);
    }
    template <class Wanted = Key>
    bool Contains(const Wanted& key) const
    {
        return Find(key);
    }
    /// Throws an ArgumentOutOfRangeError without the key.
    template <class Wanted = Key>
    const Value& Get(const Wanted& key) const
    {
        if (const Value* value = Find(key))
            return *value;
        throw Engine::ArgumentOutOfRangeError("The key " + ToText(key) + " is not found", "key");
    }
    template <class Wanted = Key>
    Value GetOrDefault(const Wanted& key) const
    {
        // A missing key and a stored default look the same to the caller: with int values, both
        // give 0. Find tells them apart.
        const Value* value = Find(key);
        return value ? *value : Value {};
    }
    template <class Wanted = Key>
    std::vector<Value> GetAll(const Wanted& key) const
    {
        std::vector<Value> values;
        for (const auto& pair : _pairs)
            if (Matches(pair, key))
                values.push_back(pair.second);
        return values;
    }
    const Pair& GetAt(size_t index) const
    {
        CheckIndex(index, _pairs.size());
        return _pairs[index];
    }
    std::vector<Key> GetKeys() const
    {
        std::vector<Key> keys;
        for (const auto& pair : _pairs)
            keys.push_back(pair.first);
        return keys;
    }
    std::vector<Value> GetValues() const
    {
        std::vector<Value> values;
        for (const auto& pair : _pairs)
            values.push_back(pair.second);
        return values;
    }

    /// Appends, also when the key is there already.
    void Add(Key key, Value value) { _pairs.emplace_back(std::move(key), std::move(value)); }
    void Insert(size_t index, Pair pair)
    {
        // One more than the count is allowed, because the place behind the last pair is valid too:
        // with 3 pairs, index 3 appends and 4 throws.
        CheckIndex(index, _pairs.size() + 1);
        _pairs.insert(_pairs.begin() + ptrdiff_t(index), std::move(pair));
    }
    /// Replaces the key's first pair and never adds one: throws an ArgumentOutOfRangeError without the key.
    void Set(Key key, Value value)
    {
        // Called only for its exception: once it returns, the search below is sure to find a pair.
        // The new key is stored as well, which shows when the given equality treats different keys
        // as equal.
        Get(key);
        const auto found = FindPair(key);
        *found = Pair(std::move(key), std::move(value));
    }

    /// Only the key's first pair.
    template <class Wanted = Key>
    bool Remove(const Wanted& key)
    {
        const auto found = FindPair(key);
        if (found == _pairs.end())
            return false;
        _pairs.erase(found);
        return true;
    }
    template <class Wanted = Key>
    bool RemoveAll(const Wanted& key)
    {
        return std::erase_if(_pairs, [&](const Pair& pair) { return Matches(pair, key); }) > 0;
    }
    void RemoveAt(size_t index)
    {
        CheckIndex(index, _pairs.size());
        _pairs.erase(_pairs.begin() + ptrdiff_t(index));
    }
    void Clear() { _pairs.clear(); }

    /// Pairs that compare equal keep their order.
    template <class Compare>
    void Sort(Compare compare)
    {
        // The comparison gets whole pairs, not keys. Sorting by value can therefore change which
        // of several equal keys comes first and answers from then on.
        std::ranges::stable_sort(_pairs, compare);
    }

private:
    template <class Wanted>
    bool Matches(const Pair& pair, const Wanted& key) const
    {
        // The given equality takes two keys, so it can be asked only when the wanted thing
        // converts to one. For other types, and when no equality was given, == decides.
        if constexpr (std::convertible_to<const Wanted&, const Key&>)
            if (_areEqual)
                return _areEqual(pair.first, key);
        return pair.first == key;
    }

    template <class Wanted>
    auto FindPair(const Wanted& key)
    {
        return std::ranges::find_if(_pairs, [&](const Pair& pair) { return Matches(pair, key); });
    }

    static void CheckIndex(size_t index, size_t count)
    {
        if (index >= count)
            throw Engine::ArgumentOutOfRangeError("The index is outside the list", "index");
    }

    // Serves messages only, so that keys and values need no text form: for those without one, the
    // name of the type appears instead.
    template <class T>
    static std::string ToText(const T& value)
    {
        if constexpr (std::constructible_from<Engine::FormatValue, const T&>)
            return Engine::FormatValue(value).ToText();
        else
            return Engine::GetTypeName<T>();
    }

    // Lets the content code exchange the pairs directly. The equality is left alone, so a list
    // made with its own keeps it after reading.
    friend struct Engine::FieldValue<KeyValueList>;

    std::vector<Pair> _pairs;
    KeyEquality _areEqual;
};

}

namespace Morvane::Engine {

/// In content, a list of [key, value] pairs, or two lists of equal length:
/// {"_serializedKeys": [...], "_serializedValues": [...]}.
template <class Key, class Value>
struct FieldValue<Core::KeyValueList<Key, Value>> {
    using List = Core::KeyValueList<Key, Value>;

    static void Read(List& into, const ContentValue& value, ContentReader& reader)
    {
        if (value.GetKind() == ContentValue::Kind::Object)
            ReadColumns(into, value, reader);
        else
            ReadPairs(into, value, reader);
    }
    static void Redirect(List& list, const CloneMap& clones)
    {
        // Keys are changed in place like values. Nothing is indexed by key, so no further upkeep
        // is needed.
        for (auto& [key, value] : list._pairs) {
            FieldValue<Key>::Redirect(key, clones);
            FieldValue<Value>::Redirect(value, clones);
        }
    }

private:
    static void ReadPairs(List& into, const ContentValue& value, ContentReader& reader)
    {
        std::vector<typename List::Pair> pairs;
        for (const auto& item : value.AsList()) {
            // The shape is tested before the two parts are accessed. [1, 2, 3] or a single number
            // is reported, and the loop goes on with the next item.
            if (item.GetKind() == ContentValue::Kind::List && item.AsList().size() == 2)
                AddPair(pairs, item.AsList()[0], item.AsList()[1], reader);
            else
                reader.Report(ContentError(item, "a pair needs a key and a value"));
        }
        into._pairs = std::move(pairs);
    }

    static void ReadColumns(List& into, const ContentValue& value, ContentReader& reader)
    {
        static const std::vector<std::string> Known { "_serializedKeys", "_serializedValues" };
        // An unknown field rejects the whole list before any pair is read, unlike a mistaken pair,
        // which costs only itself.
        for (const auto& [name, member] : value.AsObject())
            if (std::ranges::count(Known, name) == 0)
                throw ContentError(member, "a key-value list has no field " + ContentReader::Suggest(name, Known));
        const ContentValue* keyColumn = value.Find(Known[0]);
        const ContentValue* valueColumn = value.Find(Known[1]);
        // With one column missing, the list keeps the pairs that it had.
        if (!keyColumn || !valueColumn)
            return;

        const auto& keys = keyColumn->AsList();
        const auto& values = valueColumn->AsList();
        // Three keys and two values make two pairs, and the third key is named in the log as lost.
        // The count is then a valid index into the longer column; of several surplus items, only
        // the first is named.
        const size_t count = std::min(keys.size(), values.size());
        std::vector<typename List::Pair> pairs;
        for (size_t i = 0; i < count; ++i)
            AddPair(pairs, keys[i], values[i], reader);
        if (keys.size() < values.size())
            Log::Error(
                "[KeyValueList] Key for value '" + List::ToText(ReadItem<Value>(values[count], reader)) + "' is lost.");
        else if (values.size() < keys.size())
            Log::Error(
                "[KeyValueList] Value for key '" + List::ToText(ReadItem<Key>(keys[count], reader)) + "' is lost.");
        into._pairs = std::move(pairs);
    }

    /// A mistaken pair is reported and left out.
    static void AddPair(std::vector<typename List::Pair>& pairs, const ContentValue& key, const ContentValue& value,
        ContentReader& reader)
    {
        try {
            // Both parts are read before the pair is added, so a mistake in either leaves no half
            // pair behind.
            pairs.emplace_back(ReadItem<Key>(key, reader), ReadItem<Value>(value, reader));
        } catch (const ContentError& error) {
            reader.Report(error);
        }
    }

    template <class T>
    static T ReadItem(const ContentValue& value, ContentReader& reader)
    {
        // The braces give numbers and pointers a defined value in case reading sets nothing. The
        // type must be constructible without arguments.
        T item {};
        FieldValue<T>::Read(item, value, reader);
        return item;
    }
};

}
