/*
 * Chooses at compile time, from the type of a value and its options, how State saves it, and does
 * so in both directions. SyncAt is the switch; the container functions come back to it for each
 * element through Sync or SyncElement, so nested containers and pointers work by recursion. They
 * share one cursor, and an element that was dealt with must be passed exactly once, by Within or
 * by Pass. Reading builds a new container and then replaces the old one, except where the elements
 * stay.
 */
#pragma once

// The templates of State.h.

#include "core/state/State.h"

#include <algorithm>
#include <concepts>
#include <memory>
#include <string>
#include <utility>

namespace Morvane::Core {

namespace Detail {

    template <class T>
    inline constexpr bool IsContainer = false;
    template <class T>
    inline constexpr bool IsContainer<std::vector<T>> = true;
    template <class Key, class T>
    inline constexpr bool IsContainer<Engine::OrderedMap<Key, T>> = true;

    /// std::shared_ptr, std::unique_ptr, Ref, a plain pointer.
    template <class T>
    concept PointerToSaved = requires(T& pointer) {
        static_cast<bool>(pointer);
        static_cast<ISynchronizable&>(*pointer);
    };

    template <class T, class Option>
    concept Creates = std::invocable<Option&> && std::convertible_to<std::invoke_result_t<Option&>, T>;

    template <class T>
    concept SavedAsIs = SaveValue<T> || HasDefaultSynchronizer<T>;

    /// Objects that a container holds by pointer, and that nobody offers to make anew.
    template <class T, class... Options>
    inline constexpr bool ObjectsStay = sizeof...(Options) == 0 && PointerToSaved<T>;

    /// An element that no game has saved: only objects with a creator can be none.
    template <class T, class... Options>
    bool IsNothing(const Node& element)
    {
        // A null in a list of ints is dropped, while one in a list of pointers with a creator
        // becomes an empty pointer.
        return !(Creates<T, Options> || ...) && dynamic_cast<const NullNode*>(&element);
    }

    /// Keys that are texts already.
    class TextKeys final : public IKeySynchronizer<std::string> {
    public:
        std::string ToKey(const std::string& value) override { return value; }
        void FromKey(std::string_view key, std::string& value) override { value = key; }
    };

}

template <class T, class... Options>
void State::SyncAt(Place place, T& value, Options&... options)
{
    static_assert(!std::same_as<T, int64_t>, "A save holds no 64-bit numbers: save the number as text.");
    // The order of the branches matters. An ISynchronizer for the whole type comes first, so it
    // can take over even a std::vector. Containers come before factories and creators, because
    // such options are meant for their elements and are handed down.
    if constexpr ((std::derived_from<Options, ISynchronizer<T>> || ...))
        SyncThrough<T>(place, value, options...);
    else if constexpr (Detail::IsContainer<T>)
        SyncItems(place, value, options...);
    else if constexpr ((std::derived_from<Options, ISynchronizationFactory<T>> || ...))
        SyncMade<T>(place, value, options...);
    else if constexpr ((Detail::Creates<T, Options> || ...))
        SyncCreated(place, value, options...);
    else if constexpr (Detail::SavedAsIs<T> && (std::convertible_to<Options&, T> || ...))
        SyncWithDefault<T>(place, value, options...);
    else {
        static_assert(sizeof...(Options) == 0, "This option does not fit the type of the value.");
        if constexpr (SaveValue<T>)
            SyncValue(place, value);
        else if constexpr (HasDefaultSynchronizer<T>) {
            DefaultSynchronizer<T> synchronizer;
            SyncThrough<T>(place, value, synchronizer);
        } else if constexpr (std::derived_from<T, ISynchronizable>)
            SyncObject(place, value);
        else {
            static_assert(Detail::PointerToSaved<T>, "Nothing says how a value of this type is saved.");
            _cursor.CheckPlace(place);
            // Holds for reading too: with no factory or creator, reading can only fill an object
            // that exists.
            if (!value)
                _cursor.Throw("Synchronized argument can't be null.");
            SyncObject(place, static_cast<ISynchronizable&>(*value));
        }
    }
}

template <SaveValue T>
void State::SyncValue(Place place, T& value)
{
    _cursor.CheckPlace(place);
    if (!_cursor.IsReading())
        _cursor.Write(place, std::make_unique<ValueNode<T>>(value));
    else if (_cursor.Find(place))
        value = _cursor.GetValue<T>(place);
    // Also after a missing value, which leaves `value` as it was.
    _cursor.Pass(place);
}

template <class T>
void State::SyncWithDefault(Place place, T& value, const T& defaultValue)
{
    _cursor.CheckPlace(place);
    // With a default of 1, a 1 under an id is not written, and the missing id reads as 1 even if
    // the value was 5 before. Changing a default therefore changes what existing saves read as.
    // List elements are written even when they equal the default, since leaving one out would
    // shift those behind it.
    if (_cursor.IsReading() && !_cursor.Find(place))
        value = defaultValue;
    else if (_cursor.IsReading() || place.IsElement || value != defaultValue)
        SyncAt(place, value);
}

template <class T>
void State::SyncThrough(Place place, T& value, ISynchronizer<T>& synchronizer)
{
    _cursor.CheckPlace(place);
    if (!_cursor.IsReading())
        _cursor.Write(place, synchronizer.Serialize(value));
    // Looked up before Pass, because Find goes by the next element. Passing before Deserialize
    // leaves the cursor in the right place when ReadKnown swallows an unknown element.
    const Node* saved = _cursor.IsReading() ? _cursor.Find(place) : nullptr;
    _cursor.Pass(place);
    if (saved)
        _cursor.ReadKnown([&] { synchronizer.Deserialize(*saved, value); });
}

template <class Pointer>
void State::SyncMade(Place place, Pointer& object, ISynchronizationFactory<Pointer>& factory)
{
    _cursor.CheckPlace(place);
    if (_cursor.IsReading() && !_cursor.FindContainer(place, Kind::Dictionary))
        return;
    // ReadKnown stands outside Within, so the dictionary is already closed when the error is
    // swallowed.
    _cursor.ReadKnown([&] {
        _cursor.Within(place, Kind::Dictionary, [&] {
            // The dictionary holds what the factory needs under Factory and, if there is an
            // object, its values under Object. Reading needs Factory first, as it gives the object
            // that then reads the rest.
            if (_cursor.IsReading())
                factory.Deserialize(_cursor.GetDictionary()->GetNode("Factory"), object);
            else
                _cursor.Write({ "Factory", false }, factory.Serialize(object));
            if (object)
                SyncObject({ "Object", false }, static_cast<ISynchronizable&>(*object));
        });
    });
}

template <class Pointer, class Creator>
void State::SyncCreated(Place place, Pointer& object, Creator& create)
{
    _cursor.CheckPlace(place);
    if (_cursor.IsReading()) {
        const Node* saved = _cursor.Find(place);
        if (!saved)
            return _cursor.Pass(place);
        // A saved object replaces the one that was there, so nothing of the old one carries over.
        object = dynamic_cast<const NullNode*>(saved) ? Pointer() : Pointer(create());
    } else if (!object) {
        _cursor.Write(place, std::make_unique<NullNode>());
    }
    // SyncObject moves past the element through Within, so only an empty pointer needs Pass.
    if (object)
        SyncObject(place, static_cast<ISynchronizable&>(*object));
    else
        _cursor.Pass(place);
}

template <class T, class... Options>
void State::SyncItems(Place place, std::vector<T>& items, Options&... options)
{
    _cursor.CheckPlace(place);
    // Objects that stay skip this and read in the loop below, by position. With three objects and
    // two saved, the third runs its Sync with nothing to read, so its values that have a default
    // go back to it.
    if (!Detail::ObjectsStay<T, Options...> && _cursor.IsReading())
        return ReadContainer<Options...>(place, Kind::List, items, [&] { return ReadItems<T>(options...); });
    _cursor.Within(place, Kind::List, [&] {
        for (auto&& item : items) {
            // The elements of std::vector<bool> are proxies that can't bind to a bool&. A copy is
            // enough, as bools get here only when writing.
            if constexpr (std::same_as<T, bool>) {
                bool value = item;
                SyncElement(value);
            } else
                SyncElement(item, options...);
        }
        // After the items, so that what is put back doesn't shift their indexes.
        _cursor.WriteUnknownBack();
    });
}

template <class T, class... Options>
void State::SyncItems(Place place, Engine::OrderedMap<std::string, T>& items, Options&... options)
{
    Detail::TextKeys keys;
    SyncEntries(place, items, keys, options...);
}

template <class Key, class T, class Keys, class... Options>
    requires(!std::same_as<Key, std::string>)
void State::SyncItems(Place place, Engine::OrderedMap<Key, T>& items, Keys& keys, Options&... options)
{
    SyncEntries(place, items, keys, options...);
}

template <class Key, class T, class... Options>
void State::SyncEntries(Place place, Engine::OrderedMap<Key, T>& items,
    std::type_identity_t<IKeySynchronizer<Key>>& keys, Options&... options)
{
    _cursor.CheckPlace(place);
    if (!Detail::ObjectsStay<T, Options...> && _cursor.IsReading())
        return ReadContainer<Options...>(
            place, Kind::Dictionary, items, [&] { return ReadEntries<Key, T>(keys, options...); });
    _cursor.Within(place, Kind::Dictionary, [&] {
        // Objects that stay are matched by key when reading. One without a saved entry is left
        // alone: its Sync doesn't run, so not even defaults are applied.
        for (auto& [key, item] : items)
            if (const std::string id = keys.ToKey(key); !_cursor.IsReading() || _cursor.Find({ id }))
                Sync(id, item, options...);
        // The first call acts only when reading, the second only when writing. Together they carry
        // entries without an object here over to the next save.
        _cursor.KeepElements();
        _cursor.WriteUnknownBack();
    });
}

/// Without options the elements are plain values, and a saved null stands for no elements.
template <class... Options, class Container, class Body>
void State::ReadContainer(Place place, Kind kind, Container& items, const Body& read)
{
    constexpr bool IsPlain = sizeof...(Options) == 0;
    // With options, a node of another kind is an error at once. Without them a null has to get
    // through, to empty the items below.
    const Node* saved = IsPlain ? _cursor.Find(place) : _cursor.FindContainer(place, kind);
    const bool isNull = dynamic_cast<const NullNode*>(saved);
    // The new container is complete before it is assigned, so an error that leaves `read` keeps
    // the old items.
    if (saved && !isNull)
        return _cursor.Within(place, kind, [&] { items = read(); });
    if (isNull)
        items = {};
    _cursor.Pass(place);
}

template <class T, class... Options>
std::vector<T> State::ReadItems(Options&... options)
{
    std::vector<T> items;
    // The loop and the cursor count the same elements separately and must stay in step. A saved 1,
    // null, 3 read as ints gives 1, 3: the null is passed without being added, so the cursor
    // stands at index 2 for the 3.
    for (const auto& saved : *_cursor.GetList()) {
        if (Detail::IsNothing<T, Options...>(*saved)) {
            _cursor.Pass({ {}, true });
            continue;
        }
        T item {};
        // For an unknown element ReadElement moves the cursor on itself and gives false, and the
        // half-read item is dropped.
        if (_cursor.ReadElement(*saved, [&] { SyncElement(item, options...); }))
            items.push_back(std::move(item));
    }
    return items;
}

template <class Key, class T, class... Options>
Engine::OrderedMap<Key, T> State::ReadEntries(IKeySynchronizer<Key>& keys, Options&... options)
{
    Engine::OrderedMap<Key, T> items;
    for (const auto& [id, saved] : *_cursor.GetDictionary()) {
        if (Detail::IsNothing<T, Options...>(*saved))
            continue;
        // The key is read inside too, so that an unknown key has its whole entry kept for the next
        // save.
        _cursor.ReadElement(*saved, [&] {
            Key key {};
            keys.FromKey(id, key);
            // Compiled only for keys that compare with nullptr, such as pointers. There an empty
            // key means that the content has nothing for this id.
            if constexpr (requires { key == nullptr; })
                if (key == nullptr)
                    throw UnknownElementError(id);
            T item {};
            Sync(id, item, options...);
            // Added last, so an item that turns out to be unknown leaves no entry behind.
            items.Add(std::move(key), std::move(item));
        });
    }
    return items;
}

template <class T>
void State::SyncItems(Place place, std::vector<T>& items, const KeepCountOption&)
{
    if (!_cursor.IsReading())
        return SyncItems(place, items);
    CheckNotNull(place);
    _cursor.Within(place, Kind::List, [&] {
        const ListNode* saved = _cursor.GetList();
        // Stops at the smaller count: of five items with three saved, the last two stay; of two
        // items with five saved, three saved ones are ignored.
        for (int i = 0; saved && i < std::min(int(items.size()), saved->GetCount()); ++i) {
            // Read into a local first, because an element of std::vector<bool> can't bind to a T&.
            T item {};
            SyncElement(item);
            items[size_t(i)] = std::move(item);
        }
    });
}

template <class T>
void State::SyncItems(Place place, Engine::OrderedMap<std::string, T>& items, const KeepCountOption&)
{
    if (!_cursor.IsReading())
        return SyncItems(place, items);
    CheckNotNull(place);
    _cursor.Within(place, Kind::Dictionary, [&] {
        for (auto& [key, value] : items)
            if (_cursor.GetDictionary()) {
                // Starts from T{}, which a key missing from the saved dictionary then leaves as
                // the value. When the whole dictionary is missing, the values stay.
                T item {};
                Sync(key, item);
                value = std::move(item);
            }
    });
}

}
